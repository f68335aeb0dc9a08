/*
 * Proves an identity to the server through one form, whose kind decides which fields Fill shows.
 * ShowAsync resets the state, opens the popup and waits on m_Answer; Submit checks the fields, has
 * Ask send the request of the current kind, and stores what was proven in m_Identity. The answer
 * goes out in OnDisable, so closing the popup ends the wait too, with the identity or with null.
 * Recovery goes on to a new password within the same showing, and an identity that carries a
 * recovery code leads to a page with that code before the popup closes.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>What the form asks for.</summary>
public enum AccountForm { SignIn, Create, Recover, Renew }

/// <summary>
/// Asks for a name and its secret until the server agrees. A new name also gets a picture, and its recovery code, shown once. Who had to use that
/// code can choose a new password.
/// </summary>
public sealed class PopupAccount : SingletonPopup<PopupAccount>
{
    static readonly string[] s_Avatars =
    [
        Avatar.Newcomer, "fox", "bear", "cat", "rabbit", "frog", "owl", "panda", "tiger", "penguin", "dragon", "dog",
        "monkey", "wolf", "pig", "mouse", "raccoon", "sheep", "hedgehog", "duck", "lion", "bat", "turtle", "goat", "otter",
    ];

    [Child] Label m_Title = null!;
    [Child] SceneObject m_Form = null!;
    [Child] TextField m_Name = null!;
    [Child] TextField m_Password = null!;
    [Child] TextField m_RecoveryCode = null!;
    [Child] Label m_Problem = null!;
    [Child] SceneObject m_AvatarRow = null!;
    [Child] Avatar m_Avatar = null!;
    [Child] Button m_BtnSubmit = null!;
    [Child] SceneObject m_Promise = null!;
    [Child] SceneObject m_Renewal = null!;
    [Child] SceneObject m_NewRow = null!;
    [Child] SceneObject m_CodePage = null!;
    [Child] Label m_Code = null!;
    [Child] SceneObject BtnClose = null!;

    AccountForm m_Kind;
    /// <summary>
    /// The faces to step through, rebuilt by ShowAsync with the player's present face first. It
    /// must not be empty when ShowAvatar divides by its length.
    /// </summary>
    string[] m_Choice = [];
    int m_AvatarNumber;
    Answer<IdentityData?> m_Answer = new();
    /// <summary>
    /// Set once the server has agreed, and handed out by OnDisable. After a recovery it is set
    /// before the new password is chosen, so closing that form still lets the player in.
    /// </summary>
    IdentityData? m_Identity;
    /// <summary>
    /// True while a request is out; it holds back a second submit and a change of form.
    /// </summary>
    bool m_IsAsking;

    /// <summary>
    /// Prefilled in each form but the one for a new name.
    /// </summary>
    static string LastName => MyFacebookUtil.GetFBUserInfo().m_FBName;

    /// <summary>
    /// The secret that the present form asks for; Submit checks it and the focus goes to it.
    /// </summary>
    TextField Secret => m_Kind == AccountForm.Recover ? m_RecoveryCode : m_Password;

    /// <summary>The identity that was proven; null when the form was closed.</summary>
    public async Task<IdentityData?> ShowAsync(AccountForm kind)
    {
        // Ends the wait of an earlier caller before its answer is replaced, or that caller would
        // wait on.
        m_Answer.Give(null);
        m_Answer = new Answer<IdentityData?>();
        m_Kind = kind;
        m_Identity = null;

        // Whoever picks no other keeps the face that he has.
        string face = DBHelper.GetPlayer() is { avatar.Length: > 0 } player ? player.avatar : Avatar.Newcomer;
        // The present face is taken out of the list so that it does not come twice: with "cat" the
        // choice is "cat", Avatar.Newcomer, "fox", "bear", "rabbit" and so on.
        m_Choice = [face, .. s_Avatars.Where(avatar => avatar != face)];
        m_AvatarNumber = 0;
        Show();
        Fill(kind == AccountForm.Create ? "" : LastName);
        return await m_Answer;
    }

    public void OnClickNextAvatar() => ShowAvatar(m_AvatarNumber + 1);

    /// <summary>For whoever has typed a new name where a known one is asked for. It goes along, and so does the password.</summary>
    public void OnClickNew()
    {
        if (m_IsAsking) return;

        string name = m_Name.Text;
        m_Kind = AccountForm.Create;

        // Behind its dots it is not read: as if put here by code, it goes with the first letter of another.
        m_Password.Text = m_Password.Text;
        // The prefilled name is a known one and of no use for a new identity, so it is emptied; a
        // name that was typed stays.
        Fill(name == LastName ? "" : name);
    }

    public void OnClickSubmit() => Submit().Forget("Proving an identity");

    public void OnClickCopyCode()
    {
        MyUtils.CopyToClipboard(m_Code.Text);
        Toast.Show(Texts.Of("Common/copied"));
    }

    public void OnClickCodeKept() => RemovePopup();

    // What was wrong is said of what stood there then.
    protected override void OnCreate()
    {
        foreach (var field in (TextField[])[m_Name, m_Password, m_RecoveryCode]) field.Changed += _ => m_Problem.Text = "";
    }

    // Also when the scene ends over it.
    protected override void OnDisable()
    {
        // Null unless something was proven. The secrets are emptied afterwards because Fill leaves
        // them as they are, and the next showing would find them.
        m_Answer.Give(m_Identity);
        m_Password.Text = "";
        m_RecoveryCode.Text = "";
    }

    /// <summary>
    /// Sets up the form for m_Kind, also in the middle of a showing. It leaves the password alone,
    /// which OnClickNew relies on.
    /// </summary>
    void Fill(string name)
    {
        m_Title.Term = m_Kind switch
        {
            AccountForm.Create => "Settings/account_new",
            AccountForm.Recover => "Settings/account_recover",
            AccountForm.Renew => "Settings/password_new",
            _ => "Settings/login_title",
        };
        // Undoes what ShowCode hid in an earlier showing.
        m_Form.Show();
        BtnClose.Show();
        m_CodePage.Hide();
        m_Password.SetActive(m_Kind != AccountForm.Recover);
        m_RecoveryCode.SetActive(m_Kind == AccountForm.Recover);
        m_AvatarRow.SetActive(m_Kind == AccountForm.Create);
        m_Promise.SetActive(m_Kind == AccountForm.Create);
        m_Renewal.SetActive(m_Kind == AccountForm.Renew);
        m_Name.SetActive(m_Kind != AccountForm.Renew);
        m_NewRow.SetActive(m_Kind == AccountForm.SignIn);
        m_Name.Text = name;
        m_Problem.Text = "";
        ShowAvatar(m_AvatarNumber);
        (name == "" && m_Kind != AccountForm.Renew ? m_Name : Secret).Edit();
    }

    void ShowAvatar(int number)
    {
        // Wraps round at the end: with 25 faces, the step from 24 to 25 gives 0.
        m_AvatarNumber = number % m_Choice.Length;
        m_Avatar.LoadAvatar(m_Choice[m_AvatarNumber]);
    }

    async Task Submit()
    {
        // A proven identity ends submitting, but the form for a new password is reached with one
        // already set and must still pass.
        if (m_IsAsking || (m_Identity is not null && m_Kind != AccountForm.Renew)) return;

        if (m_Name.Text.Trim() == "" || Secret.Text == "")
        {
            AskForMissing();
            return;
        }

        m_IsAsking = true;
        m_BtnSubmit.Look = "off";
        // Taken before the wait, to tell afterwards whether this showing is over. If it is, the
        // result is dropped and the form is not touched.
        var shown = new Appearance(this);
        var answer = await Ask();
        // Cleared before that check, because the field outlives the showing and would block the
        // next one.
        m_IsAsking = false;
        if (shown.IsOver) return;

        m_BtnSubmit.Look = "go";
        if (answer.firebaseUser is not { } identity)
        {
            // A wrong secret has words of its own in the recovery form; in the others it gets the
            // general text for its code.
            m_Problem.Text = answer.ErrorCode switch
            {
                ErrorCode.NO_ANSWER => Texts.Of("Settings/account_no_server"),
                ErrorCode.WRONG_SECRET when m_Kind == AccountForm.Recover => Texts.Of("Settings/recovery_wrong"),
                var code => ErrorMgr.getErrorCodeString(code),
            };
            (answer.ErrorCode == ErrorCode.USERNAME_EXIST ? m_Name : Secret).Edit();
            return;
        }

        m_Identity = identity;
        // Recovery is looked at first, so that a new password is asked for before any code is
        // shown or the popup closes. AskForNewPassword changes m_Kind, so the next submit takes
        // one of the other two ways.
        if (m_Kind == AccountForm.Recover) AskForNewPassword();
        else if (identity.recovery_code == "") RemovePopup();
        else ShowCode(identity.recovery_code);
    }

    // He is let in already, and may also close this.
    void AskForNewPassword()
    {
        m_Kind = AccountForm.Renew;
        // The name field is hidden from here on but keeps its text, since Submit still refuses an
        // empty name.
        Fill(m_Name.Text);
    }

    void AskForMissing()
    {
        // With both fields empty, the name is asked for first.
        bool isNameless = m_Name.Text.Trim() == "";
        m_Problem.Text = Texts.Of(isNameless ? "Settings/name_missing"
            : m_Kind == AccountForm.Recover ? "Settings/recovery_missing"
            : "Settings/password_missing");
        (isNameless ? m_Name : Secret).Edit();
    }

    async Task<SdkLoginResult> Ask()
    {
        // The loading sign stays until this method ends, which is why each request is awaited here
        // and its task not just passed on.
        using var wait = PopupLoading.BeginWait();
        string name = m_Name.Text.Trim();
        string password = m_Password.Text;
        return m_Kind switch
        {
            AccountForm.Recover => await MyAppleUtil.Prove(name, m_RecoveryCode.Text),
            AccountForm.Renew => await Renew(password),
            AccountForm.Create =>
                await LoginManager.DoLoginTask(answered => APIHelper.CreateIdentity(name, password, m_Choice[m_AvatarNumber], answered)),
            _ => await LoginManager.DoLoginTask(answered => APIHelper.EnterIdentity(name, password, answered)),
        };
    }

    async Task<SdkLoginResult> Renew(string password)
    {
        var (ok, code, _) = await APIService.Awaited<BaseResponse>(answered => APIHelper.RenewPassword(m_Identity?.ftoken ?? "", password, answered));
        // The reply brings no identity, so success hands back the one already held.
        return ok ? new SdkLoginResult(m_Identity) : new SdkLoginResult(null, ErrorMgr.FailureOf(code));
    }

    void ShowCode(string code)
    {
        // Without the close button, the way on from this page is OnClickCodeKept. m_Identity is
        // set by then, so OnDisable hands it out.
        m_Form.Hide();
        BtnClose.Hide();
        m_CodePage.Show();
        m_Code.Text = code;
    }
}
