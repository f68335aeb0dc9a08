using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Services;

/// <summary>The player whom this device knows by a name and a password.</summary>
public sealed class FBUserInfo
{
    public string m_FBID = "";
    public string m_FBName = "";

    public FBUserInfo() { }

    public FBUserInfo(string id, string name)
    {
        m_FBID = id;
        m_FBName = name == "" ? "Unknow" : name;
    }
}

/// <summary>What came of asking for a name and a password.</summary>
public sealed record LoginFBResult(bool success, FBUserInfo? userInfo, string error_msg, IdentityData? Identity = null);

/// <summary>The first way to prove an identity: a name and a password. It remembers who signed in last.</summary>
public sealed class MyFacebookUtil : SingletonObject<MyFacebookUtil>
{
    /// <summary>The next form makes a new identity instead of asking for a known one.</summary>
    public bool MakesNew { get; set; }

    /// <summary>Told of each login that succeeds.</summary>
    public event Action<FBUserInfo>? m_OnLoginSuccess;

    public static FBUserInfo GetFBUserInfo() => new()
    {
        m_FBID = GamePlayerPrefs.GetString(GamePlayerPrefs.PREF_FB_ID),
        m_FBName = GamePlayerPrefs.GetString(GamePlayerPrefs.PREF_FB_NAME),
    };

    public static void SaveFBUserInfo(FBUserInfo user)
    {
        GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_FB_ID, user.m_FBID);
        GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_FB_NAME, user.m_FBName);
    }

    public static bool IsLoginFB() => GetFBUserInfo().m_FBID != "";

    /// <summary>Copies the link, since there is nowhere to post it.</summary>
    public static void DoShareFBLink(string url) => MyUtils.CopyToClipboard(url);

    /// <summary>Reads the name of the player who is signed in once more, or has him sign in.</summary>
    public void DoGetUserInfo()
    {
        if (LoginManager.GetLoginData() is not { } known)
        {
            DoLoginFB().Forget("Asking who plays");
            return;
        }
        Remember(new FBUserInfo(known.f_user_id, known.username));
    }

    public async Task<LoginFBResult> DoLoginFB()
    {
        var form = MakesNew ? AccountForm.Create : AccountForm.SignIn;
        MakesNew = false;
        if (await PopupAccount.getInstance().ShowAsync(form) is not { } identity) return new LoginFBResult(false, null, "canceled");

        var user = new FBUserInfo(identity.f_user_id, identity.username);
        Remember(user);
        return new LoginFBResult(true, user, "", identity);
    }

    void Remember(FBUserInfo user)
    {
        SaveFBUserInfo(user);
        m_OnLoginSuccess?.Invoke(user);
    }
}

/// <summary>Starts the login for a caller that wants only to be told.</summary>
public static class LoginFBHelper
{
    public static void LoginFacebook(Action<bool>? loginComplete) => Login(loginComplete).Forget("Signing in");

    static async Task Login(Action<bool>? loginComplete)
    {
        var answer = await MyFacebookUtil.getInstance().DoLoginFB();
        loginComplete?.Invoke(answer.success);
    }
}
