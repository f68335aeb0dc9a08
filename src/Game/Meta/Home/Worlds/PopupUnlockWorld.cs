using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Announces the world that a victory has opened, or, after the last one, that the trail ends there.</summary>
public sealed class PopupUnlockWorld : SingletonPopup<PopupUnlockWorld>
{
    [Child] ItemWorld m_ItemWorld = null!;
    [Child] Label m_Title = null!;
    [Child] Label m_Words = null!;

    public void Show(DBWorldConfig worldConfig)
    {
        Show();
        m_ItemWorld.SetWorld(worldConfig);
        bool wasTheLast = UserData.GetBestWorld() > GameUtils.GetMaxWorldAvail();
        m_Title.Term = wasTheLast ? "Home/trail_done_title" : "Home/unlock_new_world";
        if (wasTheLast) m_Words.Term = "Home/trail_end_desc";
        SoundConfig.getInstance().PlaySoundUnlockNewHero();
    }

    public override void OnBackPress() => RemovePopup();
}
