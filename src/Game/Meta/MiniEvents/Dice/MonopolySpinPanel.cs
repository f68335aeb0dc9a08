using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The dice board: its ring, its die, and the player's hero, who walks what the rule has decided.</summary>
public sealed partial class MonopolySpinPanel : Component
{
    const string AdPlace = "monopoly_roll_ad";
    const float ToastSeconds = 2;
    const int TestTokens = 10;

    readonly PlayPayment m_Payment = new(MiniEventType.Monopoly, AdPlace);

    [Child] Label txtChancesCount = null!;
    [Child] TimeLeft txtChancesTime = null!;
    [Child] Label txtPickDiceTurn = null!;
    [Child] Label txtPushToRoll = null!;
    [Child] Label txtSkip = null!;
    [Child] Label rollPriceHolder = null!;
    [Child] Button btnPickDice = null!;
    [Child] Button btnRoll = null!;
    [Child] DeviceHint m_Hint = null!;
    [Child] SceneObject m_TestButtons = null!;
    [Child] MiniEventRewardProgressBar miniEventRewardProgressBar = null!;
    [Child] MonopolySlot[] m_Slots = [];

    MonopolyBoard? m_Board;
    DateTime m_Run;

    static MonopolyData State => DBHelper.State.mini_event_monopoly_data;

    static int RollsLeft => MiniEventUtils.GetPlaysLeft(MiniEventType.Monopoly);

    public void UpdateUI()
    {
        if (!EnsureBoard()) return;

        txtChancesCount.SetTerm("SeasonEvent/plays_left", RollsLeft);
        txtPickDiceTurn.Text = $"×{AbbrevationUtils.AbbreviateNumber(State.mini_event_monopoly_elective_dice)}";
        btnPickDice.Interactable = State.mini_event_monopoly_elective_dice > 0;
        m_TestButtons.SetActive(GameUtils.IsTester());
        miniEventRewardProgressBar.UpdateUI();
        UpdateButton();
    }

    /// <summary>The roll button: rolls, skips what moves, or sells what is missing.</summary>
    public void OnClickRollDice()
    {
        if (m_Board is not { } board) return;
        if (IsPlaying)
        {
            SkipMovement();
            return;
        }
        m_Payment.Start(this, byAd => DoRollDice(board, byAd));
    }

    public void OnClickOpenSelectDicePopup()
    {
        if (m_Board is not { } board) return;
        if (RollsLeft < 1) Toast.Show(Texts.Of("MiniEvent/out_of_dice"), ToastSeconds);
        else if (IsPlaying) Toast.Show(Texts.Of("MiniEvent/player_moving_warning"), ToastSeconds);
        else PopupChooseDice.getInstance().Show(board, OnClickChooseElectiveDice);
    }

    public void OnClickChooseElectiveDice(int diceNumber)
    {
        SkipMovement();
        if (m_Board is { } board) Claiming.Accept(Begin(OfflineLogic.ChooseMonopolyFace(board, diceNumber)));
    }

    /// <summary>For testers.</summary>
    public void AddSpinTurn() => Give(gameData => DBHelper.IncreaseMiniEventMonopolyToken(gameData, TestTokens, "test"));

    /// <summary>For testers.</summary>
    public void AddElectiveDice() => Give(gameData => DBHelper.IncreaseMiniEventMonopolyElectiveDice(gameData, TestTokens, "test"));

    protected override void OnEnable()
    {
        if (!EnsureBoard()) return;

        txtChancesTime.Format = MyUtils.FormatTimeSecondsSimple;
        txtChancesTime.UntilNextDay();
        ReloadPlayer();

        // A walk stands still while another page hides it.
        SkipMovement();
        if (!IsPlaying) Rest();
    }

    void Give(Action<DBGameData> gift)
    {
        gift(DBHelper.CurrentGameData);
        DBHelper.SaveGameData();
        Messages.Post(GameEvent.EVENT_UPDATE_MINI_EVENT);
    }

    /// <summary>Lays the ring at the first look in a run. A table that makes none leaves the page without a game.</summary>
    bool EnsureBoard()
    {
        var run = MiniEventUtils.GetStart(MiniEventType.Monopoly);
        if (m_Board is not null && run == m_Run) return true;

        m_Run = run;
        m_Board = MonopolyBoard.Lay();
        Object.SetActive(m_Board is not null);
        foreach (var (place, slot) in (m_Board?.Places ?? []).Index()) m_Slots[place].SetSlot(slot);
        return m_Board is not null;
    }

    void UpdateButton()
    {
        bool isForAd = m_Payment.IsForAd;
        txtPushToRoll.SetActive(!IsPlaying);
        txtSkip.SetActive(IsPlaying);
        btnRoll.Look = IsPlaying ? "go" : RollsLeft < 1 ? "off" : isForAd ? "special" : "go";

        btnRoll.Main = IsPlaying || (RollsLeft > 0 && !isForAd);
        m_Hint.IsTrue = btnRoll.Main;
        btnRoll.Costs = isForAd && !IsPlaying ? Toll.Ad : Toll.None;
        rollPriceHolder.SetActive(!IsPlaying);
        rollPriceHolder.Icon = isForAd ? PriceButton.AdIcon : GameUtils.LoadImage("Images/UI/mini_event_monopoly_token");
    }
}
