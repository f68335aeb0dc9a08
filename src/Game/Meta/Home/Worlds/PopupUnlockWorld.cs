using Gildrun.Config;
using Gildrun.Core.Audio;
using Gildrun.Data.Store;
using Gildrun.Data.Store.Tables.Battle;
using Gildrun.UI.Popups;

namespace Gildrun.Meta.Home.Worlds;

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
