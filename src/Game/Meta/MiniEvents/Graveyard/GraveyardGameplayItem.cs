using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Meta.MiniEvents;

/// <summary>One cell of the digging board: a grave, what it hides, and who sleeps in it.</summary>
[Requires(typeof(Button))]
public sealed class GraveyardGameplayItem : Component
{
    const float FlashSeconds = 0.25f, HoldSeconds = 1, FadeSeconds = 2, RiseSeconds = 0.3f, ToastSeconds = 2;
    const int Sleepers = 3;

    static readonly Color s_Green = Color.FromHex(0x8dff5a), s_Red = Color.FromHex(0xff5a5a);

    [Child] Image m_Ground = null!;
    [Child] Image imgGrave = null!;
    [Child] GraveyardBuriedItem currentItem = null!;
    [Child] Image dirt = null!;
    [Child] ProgressBar hpbar = null!;
    [Child] Label txtRewardCount = null!;
    [Child] SceneObject m_Sleeper = null!;
    [Child] Figure enemy = null!;
    [Child] SceneObject gate = null!;
    [Child] SceneObject m_Way = null!;
    [Child] SceneObject shadow = null!;
    [Child] SceneObject enemyKillHolder = null!;
    [Child] Label txtEnemyCount = null!;
    [Child] Image selectedBox = null!;

    bool m_IsHovered;

    public int index { get; private set; }

    public CastleGraveyardItemData Cell { get; private set; } = new();

    bool IsCracked => Cell is { is_double_grave: true, durable: 1 };

    public Button Button => field ??= Object.GetOrAdd<Button>();

    /// <summary>Takes another place, and forgets what still moved on it.</summary>
    public void Bind(int place, CastleGraveyardItemData cell, Action<int> click)
    {
        index = place;
        Cell = cell;
        Button.Click = () => click(index);
        StopRoutines();
        Tween.KillAll(Object);
        Object.LocalScale = new(1);
        foreach (var moving in new[] { dirt.Object, txtRewardCount.Object })
        {
            Tween.KillAll(moving);
            moving.Hide();
        }
        selectedBox.SetActive(false);
        m_Sleeper.Hide();
        currentItem.SetEmpty();
    }

    /// <summary>Takes the record of the same place, which is a new one after an enemy has fallen.</summary>
    public void SetGrave(CastleGraveyardItemData cell) => Cell = cell;

    public void UpdateUI()
    {
        bool isGate = Cell.reward_type == Gate;
        bool isGrave = !Cell.is_dig && !isGate;
        m_Ground.Load(Cell.is_dig && !isGate ? "Images/game/earth" : "Images/game/grass");
        imgGrave.SetActive(isGrave);
        gate.SetActive(isGate);
        m_Way.SetActive(isGate && CastleGraveyardUtils.CanOpenGate(index).success);
        shadow.SetActive(!Cell.is_connected);
        hpbar.Object.SetActive(isGrave && IsCracked);
        enemyKillHolder.SetActive(isGate && GameConfigManager.instance.CF_GRAVEYARD_KILL_ALL_ENEMY);
        if (isGate) txtEnemyCount.Text = CastleGraveyardUtils.GetEnemyKillInString();
        else if (isGrave) ShowGrave();
        else if (Cell.reward_type == Enemy) ShowSleeper();
    }

    /// <summary>Shows what a tool has just brought to light here.</summary>
    public void Dig()
    {
        UpdateUI();
        Fade(dirt.Object, dirt);
        if (Cell.reward_type == Enemy)
        {
            m_Sleeper.LocalScale = new(0.2f);
            m_Sleeper.ScaleTo(1, RiseSeconds).Eased(Ease.OutBack).InRealTime();
            SoundConfig.getInstance().PlaySoundSleeperWake();
            Toast.Show(Texts.Of("Graveyard/encounter_enemy"), ToastSeconds);
        }
        else if (Cell.reward_type == Gate) Toast.Show(Texts.Of("Graveyard/gate_appear"), ToastSeconds);
        else if (GraveyardBuriedItem.CountOf(Cell.reward_type) is { } kind)
        {
            if (m_Sleeper.ActiveSelf) Run(IFall());
            currentItem.ShowRewardFadeout(Cell.reward_type);
            txtRewardCount.Text = $"×{Cell.reward_count}";
            if (Cell.reward_count > 1) Fade(txtRewardCount.Object, txtRewardCount);
            CountFXManager.getInstance().StartCountFX(currentItem.Rect, kind, Cell.reward_count);
        }
    }

    /// <summary>Grows out of the ground, on the way down to a new floor.</summary>
    public void Rise(float delay)
    {
        // Small, not gone: the keys' mark stays on it.
        Object.LocalScale = new(0.05f);
        Tween.Sequence(Object).Pause(delay).Append(Object.ScaleTo(1, RiseSeconds).Eased(Ease.OutBack)).InRealTime();
    }

    /// <summary>Answers a press: green where the tool works, red where it does not.</summary>
    public void ShowSelectedBox(bool isGreen)
    {
        ShowBox(isGreen);
        After(nameof(EndFlash), FlashSeconds, EndFlash);
    }

    public void ShowSelectedBoxHover(bool show, bool isGreen)
    {
        m_IsHovered = show;
        if (show) ShowBox(isGreen);
        else selectedBox.SetActive(false);
    }

    static void Fade(SceneObject what, Graphic graphic)
    {
        Tween.KillAll(what);
        what.Show();
        graphic.Opacity = 1;
        Tween.Sequence(what).Pause(HoldSeconds).Append(graphic.FadeTo(0, FadeSeconds)).InRealTime().Then(what.Hide);
    }

    void ShowBox(bool isGreen)
    {
        selectedBox.Color = isGreen ? s_Green : s_Red;
        selectedBox.SetActive(true);
    }

    void EndFlash()
    {
        if (!m_IsHovered) selectedBox.SetActive(false);
    }

    void ShowGrave()
    {
        imgGrave.Load(IsCracked ? "Images/game/grave_cracked" : Cell.is_double_grave ? "Images/game/grave_double" : "Images/game/grave");
        hpbar.Value = 0.5f;
        currentItem.SetBuried(Cell.reward_type);
    }

    void ShowSleeper()
    {
        if (m_Sleeper.ActiveSelf) return;

        enemy.Data = Assets.Load<FigureData>($"Figures/graveyard_sleeper{(index + index / CastleGraveyardData.Side) % Sleepers + 1}");
        m_Sleeper.Show();
        enemy.Play("idle", loop: true, blend: 0);
    }

    IEnumerator<Wait> IFall()
    {
        enemy.Play("die", blend: 0);
        yield return Wait.RealSeconds(enemy.SecondsOf("die"));
        m_Sleeper.Hide();
    }
}
