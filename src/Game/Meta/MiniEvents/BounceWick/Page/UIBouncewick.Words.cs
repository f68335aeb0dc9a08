/*
 * Shows the state of a play on the page: banner, round, combo, price of a skill and the warning
 * before the boss. SetReadyUI and SetBattleUI both go through ShowBattle, which swaps the two sets
 * of objects and clears combo and warning, so either may be called from any state. SetRound,
 * SetCombo and ResetCombo run tweens on their labels and first end those still running there,
 * because calls can follow one another faster than the tweens last. ShowBossWarning is a routine
 * that takes its time by waiting and has to be run to its end to hide its panel again.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.MiniEvents;

// What the page says and shows of a play.
public sealed partial class UIBouncewick
{
    const int VoiceLines = 5;
    const float FadeSeconds = 0.4f, ComboFadeSeconds = 0.5f;

    /// <summary>From which combo on its number has a colour.</summary>
    static readonly (int From, Color Color)[] s_ComboColors =
    [
        (100, Color.FromHex(0xff5a4a)), (80, Color.FromHex(0xff8a3c)), (60, Color.FromHex(0xffd83d)),
        (40, Color.FromHex(0xd08bff)), (20, Color.FromHex(0x5cc8ff)), (0, Color.White),
    ];

    [Child] Group banner = null!;
    [Child] SceneObject m_Ready = null!;
    [Child] SceneObject m_Battle = null!;
    [Child] SceneObject roundHolder = null!;
    [Child] Label txtRound = null!;
    [Child] SceneObject comboHolder = null!;
    [Child] Label txtCombo = null!;
    [Child] Figure comboAnim = null!;
    [Child] Button btnUseSkill = null!;
    [Child] Label m_SkillPrice = null!;
    [Child] SceneObject bossWarning = null!;
    [Child] SceneObject warningBackground = null!;
    [Child] SceneObject bossAnimHolder = null!;
    [Child] Figure bossAnim = null!;
    [Child] Label txtBossName = null!;
    [Child] Label txtVoiceLine = null!;

    /// <summary>What stands around an empty board: chests, picture and the button that begins a play.</summary>
    public void SetReadyUI() => ShowBattle(false);

    public void SetBattleUI()
    {
        ShowBattle(true);
        m_SkillPrice.SetNumber(BouncewickPlayerController.SkillCost);
    }

    public void FadeInBanner() => banner.FadeTo(1, FadeSeconds);

    public void FadeOutBanner() => banner.FadeTo(0, FadeSeconds);

    public void SetSkillReady(bool isReady) => btnUseSkill.Interactable = isReady;

    /// <summary>The label drops out below, and the new one falls in from above.</summary>
    public void SetRound(int round)
    {
        const float Rest = 0, Away = 56, DropSeconds = 0.15f, FallSeconds = 0.5f;
        // A change of round still under way ends here, so that two sequences never pull at the
        // same label.
        Tween.CompleteAll(txtRound.Object);
        var label = txtRound.Object;
        label.LocalPosition = new Vector2(0, Rest);
        Tween.Sequence(label)
            .Append(label.MoveLocalTo(new Vector2(0, -Away), DropSeconds))
            .Call(() =>
            {
                // Runs between drop and fall: the label jumps from 56 below its place to 56 above
                // it, and the text changes while it is away. Rounds below BOSS_ROUND show their
                // number, that round and later ones the boss word.
                label.LocalPosition = new Vector2(0, Away);
                txtRound.Text = round < BouncewickGameConstants.BOSS_ROUND
                    ? $"{Texts.Of("Common/round")} {round}"
                    : $"{Texts.Of("Common/round")} <color=#ff7a7a>{Texts.Of("Common/boss")}</color>";
            })
            .Append(label.MoveLocalTo(new Vector2(0, Rest), FallSeconds).Eased(Ease.OutBounce));
    }

    public void SetCombo(int combo)
    {
        const int Milestone = 20;
        const float Pop = 1.5f, PopSeconds = 0.1f;
        // Stops the fade that ResetCombo may have begun; otherwise it would go on fading the new
        // number and then hide the holder. It may have stopped halfway, so the opacity is set back
        // to 1 below.
        Tween.KillAll(txtCombo.Object);
        comboHolder.Show();
        txtCombo.Opacity = 1;
        // Find takes the first step that fits, so the table must run from high to low: a combo of
        // 45 passes 100, 80 and 60 and takes the colour of 40. The step at 0 catches all smaller
        // combos.
        txtCombo.Color = Array.Find(s_ComboColors, step => combo >= step.From).Color;
        txtCombo.SetNumber(combo);
        txtCombo.Object.LocalScale = new Vector2(Pop);
        txtCombo.Object.ScaleTo(1, PopSeconds);
        if (combo % Milestone == 0) comboAnim.Play("Combo");
    }

    public void ResetCombo()
    {
        Tween.KillAll(txtCombo.Object);
        txtCombo.Object.LocalScale = Vector2.One;
        // The fade belongs to the label's object, the one that SetCombo clears of tweens, so a hit
        // within the half second keeps the holder on show.
        txtCombo.FadeTo(0, ComboFadeSeconds).OwnedBy(txtCombo.Object).Then(comboHolder.Hide);
    }

    /// <summary>The boss of the last round introduces himself.</summary>
    public IEnumerator<Wait> ShowBossWarning(DBBouncewickEnemy row)
    {
        const float Width = 672, ComeSeconds = 0.2f, StaySeconds = 2.5f, GoSeconds = 0.4f, Rest = 0.5f, FigureFrom = -450, FigureAt = -170;
        txtBossName.Text = Texts.Of($"Enemy/{row.name_code}");
        txtVoiceLine.Text = Texts.Of($"MiniEvent/bouncewick_boss_voice_line_{Dice.Range(0, VoiceLines)}");
        bossAnim.Data = BouncewickUtils.LoadBouncewickEnemySkeletonData(row.name_code);
        bossAnim.Rest();
        bossAnim.Play(row.atk_type == nameof(BouncewickEnemyAttackType.Gunner) ? "run" : "idle", loop: true);
        SoundConfig.getInstance().PlaySoundBossWave();

        bossWarning.Show();
        Slide(warningBackground, Width, 0, ComeSeconds);
        Slide(bossAnimHolder, FigureFrom, FigureAt, ComeSeconds);
        // The slide in counts towards this wait: 0.2 + 2.5 = 2.7 seconds until both leave, then
        // 0.4 + 0.5 = 0.9 until the panel hides, 3.6 in all.
        yield return Wait.Seconds(ComeSeconds + StaySeconds);
        Slide(warningBackground, 0, -Width, GoSeconds);
        Slide(bossAnimHolder, FigureAt, Width, GoSeconds);
        yield return Wait.Seconds(GoSeconds + Rest);
        bossWarning.Hide();
    }

    static void Slide(SceneObject what, float from, float to, float seconds)
    {
        // The start is set at once, whatever an earlier warning left behind; only X changes, and Y
        // stays as laid out.
        what.LocalPosition = what.LocalPosition with { X = from };
        what.MoveLocalTo(what.LocalPosition with { X = to }, seconds);
    }

    void ShowBattle(bool isPlaying)
    {
        Focus.Game = isPlaying ? m_View.Rect : null;
        m_Battle.SetActive(isPlaying);
        roundHolder.SetActive(isPlaying);
        comboHolder.Hide();
        bossWarning.Hide();
        m_Ready.SetActive(!isPlaying);
        // Only the way back to ready touches the banner; fading it out for a play is left to the
        // caller.
        if (!isPlaying) FadeInBanner();
    }
}
