using Engine;

namespace Template;

/// <summary>What the dialogs are made of. Their trees fill the fields.</summary>
public partial class LoginUi
{
    /// <summary>Comes and goes by posing its clip: the start is out, the end is in.</summary>
    public interface IAnimatedElement : IElement
    {
        ClipPlayer? Animation { get; }

        float AnimationDuration { get; }

        /// <summary>Seconds to move on in this frame: none if it is longer than the whole movement.</summary>
        float DeltaTime => Host.Clock.UnscaledDelta < AnimationDuration ? (float)Host.Clock.UnscaledDelta : 0;
    }

    /// <summary>Words that come and go by themselves.</summary>
    public class Notice : Element, IAnimatedElement
    {
        public Label? text;
        public ClipPlayer? animation;
        public float animationDuration = .3f;

        public ClipPlayer? Animation => animation;
        public float AnimationDuration => animationDuration;

        public void SetText(string message, IReadOnlyDictionary<string, string>? substitutionMap = null) => text.Live?.text = Localise(message, substitutionMap);
    }

    /// <summary>A message with one button, and the base of all dialogs.</summary>
    public class NetworkMessage : Message, IAnimatedElement
    {
        public ClipPlayer? animation;
        public float animationDuration = .2f;

        public ClipPlayer? Animation => animation;
        public float AnimationDuration => animationDuration;
    }

    /// <summary>An address or number that is linked, and the way to unlink it.</summary>
    public class AccountDetails : NetworkMessage
    {
        public SceneObject? unlinkButtonObject;
        public PressButton? unlinkButton;
        public Label? unlinkButtonText, accountType, accountId;

        public void SetText(string message, string type, string id, IReadOnlyDictionary<string, string>? substitutionMap = null)
        {
            SetText(message, "okay", substitutionMap);
            unlinkButtonText.Live?.text = Localise("unlink", null);
            accountType.Live?.text = Localise(type, null);
            accountId.Live?.text = id;
        }
    }

    /// <summary>A question with two answers.</summary>
    public class LoginDialog : NetworkMessage
    {
        public PressButton? ignoreButton;
        public Label? ignoreButtonText;

        public void SetText(string message, string login, string ignore, IReadOnlyDictionary<string, string>? substitutionMap = null)
        {
            SetText(message, login, substitutionMap);
            ignoreButtonText.Live?.text = Localise(ignore, null);
        }
    }

    /// <summary>Address and password, for an account that exists or a new one.</summary>
    public class EmailLoginDialog : NetworkMessage
    {
        public PressButton? closeButton, createAccountButton;
        public Label? createAccountButtonText, emailText, passwordText;
        public TextField? emailInputField, passwordInputField;

        public void SetText(string message, string email, string password, string login, string ignore)
        {
            SetText(message, login, null);
            emailText.Live?.text = Localise(email, null);
            passwordText.Live?.text = Localise(password, null);
            createAccountButtonText.Live?.text = Localise(ignore, null);
        }
    }

    /// <summary>A number, and the code that was sent to it.</summary>
    public class PhoneLoginDialog : NetworkMessage
    {
        public PressButton? cancelButton, verifyButton;
        public PhoneRegionDropdown? regionCodeDropdown;
        public TextField? phoneInputField, codeInputField;
        public Label? phoneText, codeText, cancelButtonText, verifyButtonText;

        public void SetText(string message, string login, string cancel, string verify, IReadOnlyDictionary<string, string>? substitutionMap = null)
        {
            SetText(message, login, substitutionMap);
            phoneText.Live?.text = Localise("phonenumber", null);
            codeText.Live?.text = Localise("verificationcode", null);
            verifyButtonText.Live?.text = Localise(verify, null);
            cancelButtonText.Live?.text = Localise(cancel, null);
        }
    }

    /// <summary>The ways to link the account, and the dialogs that they open.</summary>
    public class Panel : Element, IAnimatedElement
    {
        public PressButton? closeButton;
        public ClipPlayer? animation;
        public float animationDuration = .2f;
        public SceneObject? emailButtonObject, phoneButtonObject, facebookButtonObject, signOutButtonObject;
        public PressButton? emailButton, phoneButton, facebookButton, signOutButton;
        public Label? emailButtonText, phoneButtonText, facebookButtonText, signOutButtonText;

        /// <summary>The first words, until something is opened.</summary>
        public Notice? notice;

        public EmailLoginDialog? emailDialog;
        public PhoneLoginDialog? phoneDialog;
        public LoginDialog? simpleConfirmationDialog;

        /// <summary>What has come of a request.</summary>
        public Notice? information;

        public AccountDetails? accountDetails;
        public LoginDialog? signOutDialog;

        public ClipPlayer? Animation => animation;
        public float AnimationDuration => animationDuration;

        internal Element?[] Parts => [notice, emailDialog, phoneDialog, simpleConfirmationDialog, information, accountDetails, signOutDialog];

        public void SetText(IReadOnlyDictionary<string, string>? substitutionMap = null)
        {
            emailButtonText.Live?.text = Localise("email", substitutionMap);
            phoneButtonText.Live?.text = Localise("phone", substitutionMap);
            facebookButtonText.Live?.text = Localise("facebook", substitutionMap);
            signOutButtonText.Live?.text = Localise("signout", substitutionMap);
        }

        protected override void Activate()
        {
            foreach (var part in Parts)
                part?.SetActive(false);
        }
    }
}
