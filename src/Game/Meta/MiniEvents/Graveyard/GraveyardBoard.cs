using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The graves of one floor. What a tool does is decided and stored at once; the board shows it half a second later.</summary>
public sealed partial class GraveyardBoard : Component
{
    const float ToastSeconds = 2, EffectSeconds = 0.5f, EffectLife = 2, RiseGap = 0.03f;
    const int EffectsAhead = 10;

    [Child] Layout m_Graves = null!;
    [Child] SceneObject m_Effects = null!;

    List<GraveyardGameplayItem> m_Items = [];
    GraveyardPlayPanel m_Panel = null!;

    /// <summary>The floor that is shown, which is the stored one.</summary>
    public CastleGraveyardData? data { get; private set; }

    /// <summary>A tool is at work; the next has to wait.</summary>
    public bool IS_ACTIVE_ITEM { get; private set; }

    public Template? ItemFX { get; set; }

    public Rect Rect => field ??= Object.GetOrAdd<Rect>();

    public IReadOnlyList<GraveyardGameplayItem> Items => m_Items;

    /// <summary>Shows a floor, with no trace of what was still moving on the one before.</summary>
    public void SetBoard(CastleGraveyardData floor)
    {
        data = floor;
        HideHoverItem();
        m_Items = m_Graves.SetItems(Enumerable.Range(0, floor.board_data.Count), (GraveyardGameplayItem item, int index) =>
        {
            item.Bind(index, floor.board_data[index], OnClickItem);
            item.UpdateUI();
        });
    }

    /// <summary>What a press on a grave does with the tool in hand.</summary>
    public void OnClickItem(int index)
    {
        var item = m_Items[index];
        var cell = data!.board_data[index];
        if (m_Panel.IS_AUTO_MINING)
        {
            item.ShowSelectedBox(isGreen: false);
            return;
        }
        string? refusal = IS_ACTIVE_ITEM ? "processing" : cell.reward_type == Gate ? null : RefusalOf(m_Panel.current_type, index);
        item.ShowSelectedBox(isGreen: refusal is null);
        if (refusal is not null) Toast.Show(Texts.Of($"Graveyard/{refusal}"), ToastSeconds);
        else if (cell.reward_type == Gate) OnClickGate(index);
        else if (UseTool(m_Panel.current_type, index) is not null) m_Panel.PutAwayTnt();
    }

    /// <summary>Uses a tool on a cell; null when it could not be used. The answer comes at once, and its show follows.</summary>
    public GraveyardToolResponse? UseTool(CastleGraveyardItemType tool, int index)
    {
        if (CastleGraveyardUtils.HeldOf(DBHelper.State, tool) < 1)
        {
            Toast.Show(Texts.Of(ShortageOf(tool)), ToastSeconds);
            m_Panel.OpenPopupNotEnoughResource(tool);
            return null;
        }
        var answer = tool switch
        {
            Sword => OfflineLogic.UseGraveyardSword(index),
            TNT => OfflineLogic.UseGraveyardTnt(index),
            _ => OfflineLogic.UseGraveyardPickaxe(index),
        };
        if (!Claiming.Accept(answer))
        {
            // A disk that said no has brought the stored floor back.
            m_Panel.UpdateUI();
            return null;
        }
        Run(IUse(tool, index, answer));
        return answer;
    }

    /// <summary>Goes down to the next floor. Answers whether it did, when its reward has been seen.</summary>
    public async Task<bool> OnNextLevel()
    {
        var answer = OfflineLogic.ClaimGraveyardGateReward();
        if (answer.success > 0) SoundConfig.getInstance().PlaySoundGateOpen();
        if (!await Claiming.Show(answer)) return false;

        // One after the other, from the corner in which the digging begins.
        if (IsLive)
        {
            foreach (var item in m_Items) item.Rise((item.index / CastleGraveyardData.Side + item.index % CastleGraveyardData.Side) * RiseGap);
            Focus.Selected = m_Items[0].Button;
        }
        return true;
    }

    protected override void OnCreate()
    {
        m_Panel = Object.GetInParent<GraveyardPlayPanel>() ?? throw new InvalidOperationException("The graves lie on no panel");
        GamePrefabManager.CreateRecyleBin(ItemFX, EffectsAhead);
    }

    protected override void OnDisable() => IS_ACTIVE_ITEM = false;

    static string ShortageOf(CastleGraveyardItemType tool) => tool switch
    {
        Sword => "Graveyard/out_of_sword",
        TNT => "Graveyard/out_of_TNT",
        _ => "Graveyard/out_of_pickaxe",
    };

    /// <summary>Why a tool does nothing on a cell; null when it does.</summary>
    string? RefusalOf(CastleGraveyardItemType tool, int index) => data!.board_data[index] switch
    {
        { is_connected: false } => "grave_not_connected",
        { is_dig: true, reward_type: Enemy } => tool == Sword ? null : "use_sword_kill_enemy",
        _ when tool == Sword => "use_sword_for_enemy_only",
        { is_dig: true } when tool == Pickaxe || !data.HasBlastTarget(index) => "grave_is_dug",
        _ => null,
    };

    void OnClickGate(int index)
    {
        var status = CastleGraveyardUtils.CanOpenGate(index);
        if (status.success)
        {
            OnNextLevel().Forget("Going down a floor");
            return;
        }
        if (status.error_code == ErrorCode.GRAVEYARD_NOT_KILL_ALL_ENEMY)
            Toast.Show(Texts.Of("Graveyard/graveyard_not_kill_all_enemy"), ToastSeconds);
        if (OfflineLogic.GetGraveyardGateReward() is { } reward)
            PopupTooltipItemReward.getInstance().ShowInfo(reward, m_Items[index].Object);
    }

    IEnumerator<Wait> IUse(CastleGraveyardItemType tool, int index, GraveyardToolResponse answer)
    {
        var floor = data;
        var effect = TrashMan.spawn<GraveyardItemFX>(ItemFX, m_Items[index].Object.Position, parent: m_Effects);
        effect?.ShowFX(tool, breaksGrave: answer.finds.Count > 0);
        TrashMan.despawnAfterDelay(effect?.Object, EffectLife);
        IS_ACTIVE_ITEM = true;
        yield return Wait.RealSeconds(EffectSeconds);

        IS_ACTIVE_ITEM = false;
        if (data == floor) ShowFinds(index, answer);
    }

    // A felled enemy's cell is a new record.
    void ShowFinds(int index, GraveyardToolResponse answer)
    {
        foreach (var (place, cell) in answer.finds)
        {
            m_Items[place].SetGrave(cell);
            m_Items[place].Dig();
        }
        if (answer.finds.Count == 0) m_Items[index].UpdateUI();
        foreach (int place in answer.reached) m_Items[place].UpdateUI();
        m_Items[^1].UpdateUI();
    }
}
