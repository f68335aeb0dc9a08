using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The account that this device is signed in with, or the button to sign in.</summary>
public sealed class FBUserUI : Component
{
    [Child] SceneObject m_Signed = null!;
    [Child] Label m_LbUserName = null!;
    [Child] Avatar m_ImgAvatar = null!;
    [Child] SceneObject m_BtnLogin = null!;

    public void LoadFBUserInfoFromCache()
    {
        m_Signed.SetActive(AccountEntry.IsSignedIn);
        m_BtnLogin.SetActive(!AccountEntry.IsSignedIn);
        m_LbUserName.Text = Markup.Neutral(AccountEntry.Name);
        m_ImgAvatar.LoadAvatar(DBHelper.GetPlayer()?.avatar);
    }

    public void OnClickLogin()
    {
        QLGameLog.LogClickLoginFB("user_profile");
        Login().Forget("Signing in from the profile");
    }

    protected override void OnEnable() => LoadFBUserInfoFromCache();

    async Task Login()
    {
        if (!await AccountEntry.SignIn() || !IsLive) return;

        LoadFBUserInfoFromCache();
        PopupUserProfile.instance?.ShowPlayer();
    }
}
