/*
 * Takes everything from IapButton, so it reports itself inactive and ignores presses.
 */
namespace Template.Iap;

public class NoAdsPurchaseButton : IapButton;
