/*
 * Ties the tools, the board, the counters and the prize bar to the stored state. UpdateUI redraws
 * them from DBHelper.State and current_type. A click, a pad key or a drag chooses a tool through
 * SetActiveItem, which takes it in hand, redraws, and opens a popup if none is held. OnCreate must
 * fill m_Tools before anything looks a tool up; OnEnable then loads the board and brings the timed
 * tools up to date. OnFrame reads input only while nothing covers the board.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.UI;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The digging board with all that stands around it: the tools, the way to the next prize, and the quick dig.</summary>
public sealed partial class GraveyardPlayPanel : Component
{
    const float ToastSeconds = 2;

    [Child] GraveyardActiveItem itemPickaxe = null!;
    [Child] GraveyardActiveItem itemSword = null!;
    [Child] GraveyardActiveItem itemTNT = null!;
    [Child] GraveyardBoard graveyardBoard = null!;
    [Child] GraveyardProgressBar eventProgressBar = null!;
    [Child] Label txtLevel = null!;
    [Child] Label txtTrainingMaterialCount = null!;
    [Child] Label txtTrainingSpecialMaterialCount = null!;

    /// <summary>
    /// Empty until OnCreate. Its order is the one in which the pad keys step through the tools.
    /// </summary>
    GraveyardActiveItem[] m_Tools = [];

    public GraveyardBoard Board => graveyardBoard;

    /// <summary>The tool in hand.</summary>
    public CastleGraveyardItemType current_type { get; private set; } = Pickaxe;

    /// <summary>
    /// Needs OnCreate to have run: in the empty array nothing is found, and the null result would
    /// throw here.
    /// </summary>
    public Button ButtonOf(CastleGraveyardItemType tool) => Array.Find(m_Tools, item => item.Tool == tool)!.Object.GetOrAdd<Button>();

    public void UpdateUI()
    {
        // A gate, a new run and a change that could not be stored bring another floor.
        if (!ReferenceEquals(graveyardBoard.data, DBHelper.State.graveyard_data)) UpdateBoard();

        // Read after the board may have been exchanged above, so the label tells the level of the
        // floor now shown.
        txtLevel.Text = $"{Texts.Of("Graveyard/floor")} {graveyardBoard.data!.level}";
        txtTrainingMaterialCount.SetNumber(DBHelper.State.training_material);
        txtTrainingSpecialMaterialCount.SetNumber(DBHelper.State.training_special_material);
        foreach (var item in m_Tools)
        {
            var tool = item.Tool;
            // The time is passed as a function, so it can be asked for again as it runs down.
            // Pickaxes get 0, for UpdateActiveItemTime loads only swords and TNT.
            item.SetUI(
                CastleGraveyardUtils.HeldOf(DBHelper.State, tool),
                () => tool == Pickaxe ? 0 : CastleGraveyardUtils.GetSecondsToNext(tool), UpdateActiveItemTime);
            item.SetChosen(tool == current_type);
        }
        eventProgressBar.UpdateUI(current_type);
        UpdateButton();
    }

    /// <summary>Takes a tool in hand. Without any of it, the ways to more are shown.</summary>
    public void SetActiveItem(CastleGraveyardItemType tool)
    {
        // The tool is taken in hand even when none is left, so it is already chosen when the popup
        // brings more.
        Hold(tool);
        if (CastleGraveyardUtils.HeldOf(DBHelper.State, tool) < 1) OpenPopupNotEnoughResource(tool);
    }

    /// <summary>TNT is rare, and a whole block goes with it: each blast is chosen anew.</summary>
    public void PutAwayTnt()
    {
        // Hold is used here and not SetActiveItem, so that running out of pickaxes as well opens
        // no popup after a blast.
        if (current_type == TNT) Hold(Pickaxe);
    }

    public void OpenPopupNotEnoughResource(CastleGraveyardItemType tool)
    {
        var config = GameConfigManager.instance;
        var (amount, reward) = tool switch
        {
            Sword => (config.CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_SWORD, RewardType.graveyard_sword),
            TNT => (config.CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_TNT, RewardType.graveyard_TNT),
            _ => (config.CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_PICKAXE, RewardType.graveyard_pickaxe),
        };
        PopupNotEnoughResource.getInstance().Show(amount, reward, onGoTo: null, UpdateUI);
    }

    public void OnClickOpenGraveyardInformation() => PopupGraveyardInformation.Open();

    public void OnClickOpenOffer() => PopupGraveyardOffer.Open();

    protected override void OnCreate()
    {
        m_Tools = [itemPickaxe, itemSword, itemTNT];
        // Each button has its own item, for foreach makes a new variable in each round, and the
        // tool is read only at the click.
        foreach (var item in m_Tools) item.Object.GetOrAdd<Button>().Click = () => SetActiveItem(item.Tool);
    }

    protected override void OnEnable()
    {
        // Cleared before UpdateActiveItemTime, whose UpdateUI picks between the start and the stop
        // button by this flag.
        IS_AUTO_MINING = false;
        UpdateBoard();
        DBHelper.CheckNewDayGraveyard();
        UpdateActiveItemTime();

        var coins = CountFXManager.getInstance();
        coins.SetTargetTransform(itemPickaxe.Rect, CountType.GraveyardPickaxe);
        coins.SetTargetTransform(itemSword.Rect, CountType.GraveyardSword);
        coins.SetTargetTransform(itemTNT.Rect, CountType.GraveyardTNT);
        coins.SetTargetTransform(txtTrainingMaterialCount.Rect, CountType.TrainingMaterial);
        coins.SetTargetTransform(txtTrainingSpecialMaterialCount.Rect, CountType.TrainingSpecialMaterial);
    }

    protected override void OnFrame()
    {
        if (!Canvas.Reaches(graveyardBoard.Rect)) return;

        if (Controls.Pressed(Key.PadL)) Choose(-1);
        else if (Controls.Pressed(Key.PadR)) Choose(1);
        FollowPointer();
    }

    void Hold(CastleGraveyardItemType tool)
    {
        current_type = tool;
        UpdateUI();
    }

    void UpdateBoard() => graveyardBoard.SetBoard(CastleGraveyardUtils.LoadBoard());

    void UpdateActiveItemTime()
    {
        // Loaded before UpdateUI, so that the counts drawn already include what has come in since.
        foreach (var tool in new[] { Sword, TNT }) CastleGraveyardUtils.CheckLoadGraveyardActiveItem(tool);
        UpdateUI();
    }

    void Choose(int way)
    {
        int place = Array.FindIndex(m_Tools, item => item.Tool == current_type);
        // Adding the length keeps the index from going below zero. From the pickaxe at 0, a step
        // of -1 gives (0 - 1 + 3) % 3 = 2, the TNT; from there a step of 1 gives 6 % 3 = 0, the
        // pickaxe again.
        SetActiveItem(m_Tools[(place + way + m_Tools.Length) % m_Tools.Length].Tool);
    }
}
