using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Who the player is, how near his next level, and his medals.</summary>
public sealed class PopupUserProfile : SingletonPopup<PopupUserProfile>
{
    [Child] UIUserInfo m_Info = null!;
    [Child] FillBar fillBar = null!;
    [Child] Layout m_GridList = null!;
    [Child] SceneObject btnLogout = null!;

    /// <summary>Told of the id of an unlocked medal that was picked.</summary>
    public event Action<int>? changeMedal;

    public override Action Return => () => Open();

    public override void Show()
    {
        base.Show();
        ShowProgress(DBHelper.CurrentGameData);
        btnLogout.SetActive(Constants.TEST_MODE);
        m_GridList.SetItems(Medals.All(), (MedalItem cell, PlayerMedalModel medal) =>
        {
            cell.SetMedal(medal);
            cell.OnClickMedal = SelectMedal;
        });
    }

    public void OnClickUpdate() => PopupChangeName.getInstance().Show(ShowPlayer);

    /// <summary>For whoever has got another name or face.</summary>
    public void ShowPlayer() => m_Info.UpdateUI();

    public void OnClickLogOut() => AccountExit.SignOut(then: AssetBundleManager.ClearCaches).Forget("Signing out from the profile");

    public void SelectMedal(PlayerMedalModel medal)
    {
        if (medal.isUnlocked) changeMedal?.Invoke(medal.medalId);
        PopupMedalInfo.getInstance().Show(medal);
    }

    void ShowProgress(DBGameData gameData)
    {
        long need = DBHelper.GetXPLevel(Math.Max(1, gameData.level));
        fillBar.SetValue(gameData.exp, need, need > 0 ? $"{Math.Min(100, gameData.exp * 100 / need)}%" : Texts.Of("Common/max"));
    }
}
