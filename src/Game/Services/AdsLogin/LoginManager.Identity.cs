using System.Text;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.Services;

// How the player proves who he is, and what this device keeps of that.
public static partial class LoginManager
{
    const string FileName = "login_data";

    /// <summary>The identity that this device is signed in with, if any.</summary>
    public static LoginData? m_LoginData { get; set; }

    static string FilePath => Path.Combine(Folders.Data, FileName);

    /// <summary>Keeps an accepted sign-in. The file holds a credential, so only its owner can read it.</summary>
    public static void SaveLoginData(LoginData loginData)
    {
        m_LoginData = loginData;
        Log.Guard("Keeping the sign-in", () => Files.Replace(FilePath, Encoding.UTF8.GetBytes(Json.Write(loginData))));
    }

    /// <summary>The sign-in of this device, also after a restart; null when there is none, or none that can be read.</summary>
    public static LoginData? GetLoginData()
    {
        Log.Guard("Reading the sign-in", () =>
        {
            if (File.Exists(FilePath) && Json.Read<LoginData>(File.ReadAllText(FilePath)) is { ftoken.Length: > 0 } kept) m_LoginData = kept;
        });
        return m_LoginData;
    }

    /// <summary>Ends the sign-in on this device; the server takes its proof back when it can be reached.</summary>
    public static void ForgetLoginData()
    {
        if (GetLoginData() is { } known) APIHelper.LeaveIdentity(known.ftoken, null);
        m_LoginData = null;
        if (File.Exists(FilePath)) Log.Guard("Forgetting the sign-in", () => File.Delete(FilePath));
    }

    public static Task<LoginProvider> ShowLoginSelect() => PopupLoginSelect.getInstance().ShowAsync();

    /// <summary>The identity behind a choice of <see cref="ShowLoginSelect"/>; null when the player closed its form, or was told why.</summary>
    public static async Task<LoginData?> DoLogin(LoginProvider provider)
    {
        if (provider == LoginProvider.Facebook) return await DoLoginFacebook();
        if (provider == LoginProvider.IOS) return await DoLoginIOS();

        // No account of the device's own can be proven here.
        if (provider != LoginProvider.None) ErrorMgr.ShowErrorCode(ErrorCode.FB_TOKEN_INVALID);
        return null;
    }

    /// <summary>Shows one secret to the server.</summary>
    /// <param name="credential">The request that carries it.</param>
    public static async Task<SdkLoginResult> DoLoginTask(Action<Answered<IdentityResponse>> credential)
    {
        var (ok, errorCode, answer) = await APIService.Awaited(credential);
        if (ok && answer?.data is { ftoken.Length: > 0 } user) return new SdkLoginResult(user);
        return new SdkLoginResult(null, ErrorMgr.FailureOf(errorCode));
    }

    /// <summary>The sign-in's record for an identity that was proven elsewhere.</summary>
    public static async Task<LoginData?> HandleSignInWithUser(Task<SdkLoginResult> task) =>
        (await task).firebaseUser?.ToLoginData(LoginProvider.None);

    /// <summary>By name and password.</summary>
    public static async Task<LoginData?> DoLoginFacebook()
    {
        var answer = await MyFacebookUtil.getInstance().DoLoginFB();
        return answer.success ? answer.Identity?.ToLoginData(LoginProvider.Facebook) : null;
    }

    /// <summary>By name and recovery code.</summary>
    /// <param name="callBack">Also hears the answer.</param>
    public static async Task<LoginData?> DoLoginIOS(Action<LoginData?>? callBack = null)
    {
        var identity = await MyAppleUtil.getInstance().DoLogin();
        var loginData = identity?.ToLoginData(LoginProvider.IOS);
        callBack?.Invoke(loginData);
        return loginData;
    }
}
