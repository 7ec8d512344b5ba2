namespace Template;

/// <summary>The ways in which a player links the account to an address, a number or another login.</summary>
public abstract partial class LoginManager
{
    public void ShowLoginPanel(Action<Error>? onComplete) => throw new NotImplementedException("There is no login panel yet.");
    public void ShowEmailLoginDialog(Action<Error>? onComplete) => throw new NotImplementedException("There is no e-mail dialog yet.");
    public void ShowFacebookLoginDialog(Action<Error>? onComplete) => throw new NotImplementedException("There is no Facebook dialog yet.");
    public void ShowPhoneLoginDialog(Action<Error>? onComplete) => throw new NotImplementedException("There is no phone dialog yet.");
}
