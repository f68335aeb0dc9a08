/*
 * Lists the player's past arena matches, oldest at the top. Show empties the list and starts a
 * server request without waiting for it; the answer's two lists, attacks and defences, are merged
 * into ArenaRecordItemModel rows that remember their side, and the adapter binds each row to an
 * ArenaRecordItem. That side decides the row's icon and whether its score may appear.
 */
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The player's last matches: those that he began, and those that others began with him.</summary>
public sealed class PopupArenaBattleRecord : SingletonPopup<PopupArenaBattleRecord>
{
    [Child] ArenaRecordItemListAdapter m_RecordAdapter = null!;
    [Child] SceneObject m_Empty = null!;

    public override void Show()
    {
        base.Show();
        m_Empty.Hide();
        // Emptied before the request, so that no rows of an earlier opening stand there while the
        // answer is on its way.
        m_RecordAdapter.SetItems([]);
        GetCurrentRecords().Forget("Asking for the arena's records");
    }

    async Task GetCurrentRecords()
    {
        var call = new ServerCall(this) { Retry = Retry.Ask, Failed = Hide };
        if (await call.Send(APIHelper.ArenaGetHistoryRecord) is not { data: { } data }) return;

        var records = data.list_attack.Select(record => new ArenaRecordItemModel(record, isAttack: true))
            .Concat(data.list_defense.Select(record => new ArenaRecordItemModel(record, isAttack: false)));
        // Sorted across both lists together, since each came on its own; the scroll to the end
        // counts on this order.
        m_RecordAdapter.SetItems(records.OrderBy(record => record.data.createdAt));
        m_Empty.SetActive(m_RecordAdapter.Data.Count == 0);

        // The newest stands last.
        m_RecordAdapter.ScrollToEnd();
    }
}

/// <summary>A match that is over.</summary>
public sealed class ArenaRecordItem : Component
{
    [Child] SceneObject m_IconATK = null!;
    [Child] SceneObject m_IconDef = null!;
    [Child] SceneObject m_ScoreOBJ = null!;
    [Child] Label m_TxtScore = null!;
    [Child] Label m_PlayerName = null!;
    [Child] Label m_PlayerPower = null!;
    [Child] Label m_ResultBattle = null!;
    [Child] Avatar m_Avatar = null!;

    public void SetData(ArenaRecordData record, bool isAttack)
    {
        bool isWin = record.is_win >= 1;
        m_PlayerName.Text = Texts.PlayerName(record.username);
        m_PlayerPower.Text = ArenaUtils.PowerText(record.total_power);
        m_Avatar.LoadAvatar(record.avatar);
        m_IconATK.SetActive(isAttack);
        m_IconDef.SetActive(!isAttack);
        m_ScoreOBJ.SetActive(isAttack && record.point != 0);
        // The sign comes from is_win and not from the number: 12 points read (+12) after a win and
        // (-12) after a loss. A defence, or a match worth 0, has this text hidden by the line
        // above.
        m_TxtScore.Text = isWin ? $"(+{record.point})" : $"(-{record.point})";
        m_TxtScore.Lettering = isWin ? "good" : "bad";
        m_ResultBattle.Term = isWin ? "Arena/win" : "Arena/lose";
    }
}

/// <summary>The matches in the order in which they were fought.</summary>
public sealed class ArenaRecordItemListAdapter : ListAdapter<ArenaRecordItemModel, ArenaRecordItem>
{
    protected override void Bind(ArenaRecordItem cell, ArenaRecordItemModel model) => cell.SetData(model.data, model.isAttack);
}

/// <summary>One match, begun by the player or by the other.</summary>
public sealed record ArenaRecordItemModel(ArenaRecordData data, bool isAttack);
