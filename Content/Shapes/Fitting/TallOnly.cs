/*
 * Reverses the test that WideOnly applies, so its object shows in narrow windows only.
 */
namespace Content;

public class TallOnly : WideOnly
{
    protected override bool Shows(bool isWide) => !isWide;
}
