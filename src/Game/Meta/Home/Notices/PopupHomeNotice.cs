using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>An announcement with one button, which opens a web page or leads to a place of the game.</summary>
public sealed class PopupHomeNotice : SingletonPopup<PopupHomeNotice>
{
    const string Everyone = "all";

    [Child] Label title = null!;
    [Child] Label desc = null!;
    [Child] Label txtNote = null!;
    [Child] Label txtBtnAction = null!;
    [Child] SceneObject imgIcon = null!;
    [Child] SceneObject bg = null!;

    DBHomeNotice? m_CurrentNotice;

    /// <summary>No notice opens unasked.</summary>
    public static bool Trigger(string trigger) => false;

    public static bool CanShowNotice(DBHomeNotice notice, DBGameData gameData)
    {
        var audience = notice.data;
        if (gameData.level < audience.level_min || gameData.level > audience.level_max) return false;
        if (audience.check && GamePlayerPrefs.GetFlag(ClickKey(notice))) return false;
        if (audience.platform is not ("" or Everyone) && audience.platform != MyUtils.GetCurrentRuntimePlatform()) return false;
        return audience.segment == Everyone || audience.segment == $"{UserSegmentManager.GetUserSegment(gameData)}";
    }

    public static List<DBHomeNotice> getListActiveNotice() =>
        DBHelper.GetList<DBHomeNotice>().FindAll(notice => CanShowNotice(notice, DBHelper.CurrentGameData));

    public void Show(DBHomeNotice notice)
    {
        Show();
        m_CurrentNotice = notice;
        title.Text = notice.getTitle() ?? "";
        desc.Text = notice.getDesc() ?? "";
        txtNote.Text = notice.data.note;
        txtNote.SetActive(notice.data.note != "");
        txtBtnAction.Text = Texts.Of(notice.data.action_name);
        GameUtils.LoadHomeNoticeIcon(imgIcon, notice.data.img);
        bg.SetActive(notice.data.custom_bg == 0);
        QLGameLog.ShowHomeNotice(notice.notice_id);
    }

    public void ClickAction()
    {
        if (m_CurrentNotice is not { } notice) return;

        QLGameLog.ClickHomeNotice(notice.notice_id);
        GamePlayerPrefs.SetFlag(ClickKey(notice), true);
        if (notice.action_type == "url") Platform.OpenUrl(notice.action);
        if (notice.action_type != "go_to" || !ActionUtils.CanGoTo(notice.action)) return;

        RemovePopup();
        ActionUtils.DoGoTo(notice.action);
    }

    public void ClickHidePopup()
    {
        Messages.Post(GameEvent.EVENT_CLOSE_NOTICE);
        RemovePopup();
    }

    static string ClickKey(DBHomeNotice notice) => $"pref_home_notice_click_{notice.notice_id}";
}
