/*
 * Books what each thief is worth when a hole raises Died, which OnCreate ties to GetMoleReward.
 * The kill, the points and the extras of its kind go into currentScore at once, and that is what
 * Pay reads when time is up. animScore and the label lag behind, since they change only when a
 * flying text lands. WhackAMoleGameOver therefore pays first and later completes the flights still
 * in the air, which it finds by the name PointFlights.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

// What the thieves are worth, and how the player sees it: each change flies to the score, which follows as they arrive.
public sealed partial class MoleHolePlayField
{
    const string PointFlights = "Points of the thieves";
    const int MostPointTexts = 15;
    const float FlySeconds = 1, PulseSeconds = 0.3f, PulseScale = 1.2f;
    const float LineHeight = 44, LineWidth = 80, ScoreInset = 30;

    static readonly Color s_Gain = Color.FromHex(0x00ff00), s_Loss = Color.FromHex(0xff0000), s_Factor = Color.FromHex(0xffeb04);

    [Child] Label txtScore = null!;
    [Child] SceneObject itemRewardHolder = null!;
    [Child] ItemReward itemRewardPref = null!;

    int currentScore, animScore, currentMoleKill, smashDownCount;

    /// <summary>The text that flies from a thief to the score.</summary>
    public Template? PointText { get; set; }

    // A bomb counts as a thief too.
    void GetMoleReward(MoleHole hole, MoleKind kind)
    {
        currentMoleKill++;
        AddPoint(hole, kind.Points);
        if (kind.Type == MoleHoleType.Special) GetSpecialMoleReward();
        // Doubling comes after the thief's own points, so those are doubled too: 10 held and 5
        // gained make 15, then 30.
        if (kind.Type == MoleHoleType.Gold) MultiplyPoint(hole, 2);
    }

    void AddPoint(MoleHole hole, int points)
    {
        if (points == 0) return;

        // The score stops at zero, but the text still shows the full loss: 3 held and 5 lost leave
        // 0, and "-5" flies.
        currentScore = Math.Max(0, Amounts.Add(currentScore, points));
        StartPointFlyEffect(hole, points > 0 ? $"+{points}" : $"{points}", points > 0 ? s_Gain : s_Loss, line: 0);
    }

    void MultiplyPoint(MoleHole hole, int multiplier)
    {
        // The product is taken as a long, since an int could overflow before Clamp sees it.
        currentScore = Amounts.Clamp((long)currentScore * multiplier);
        StartPointFlyEffect(hole, $"×{multiplier}", s_Factor, line: 1);
    }

    void GetSpecialMoleReward()
    {
        if (OfflineLogic.CatchSpecialMole() is not { success: > 0 } answer) return;
        // Only the first item of the answer is shown; an empty list shows nothing.
        if (BaseRewardData.GetListItemRewardData(answer.GetReward()) is not [var loot, ..]) return;

        itemRewardPref.SetActive(true);
        itemRewardPref.SetData(loot);
        CountFXManager.ShowFXCountRewards(itemRewardHolder);
    }

    // All take equally long, so that they arrive in their order.
    void StartPointFlyEffect(MoleHole hole, string text, Color color, int line)
    {
        // Each flight keeps the score as of its own start, so the label steps through the totals
        // in order even if later hits have already raised currentScore.
        int reached = currentScore;
        var start = hole.Hitbox.Center - new Vector2(0, line * LineHeight);
        var score = txtScore.Rect.CanvasArea;
        var end = new Vector2(score.Max.X - ScoreInset - line * LineWidth, score.Center.Y);
        // Without a text the label stays behind until a later flight lands; currentScore already
        // holds the change.
        if (TrashMan.spawn<Label>(PointText, start, parent: Object) is not { } flying) return;

        flying.Text = text;
        flying.Color = color;
        flying.Object.MoveTo(end, FlySeconds).Eased(Ease.InOutSine).InRealTime().Named(PointFlights).Then(() =>
        {
            TrashMan.despawn(flying.Object);
            animScore = reached;
            txtScore.SetNumber(animScore);
            TweekScoreText();
        });
    }

    void TweekScoreText()
    {
        // Texts may land within one pulse of each other, so the pulse starts over from normal
        // size.
        Tween.KillAll(txtScore);
        txtScore.Object.LocalScale = Vector2.One;
        txtScore.Color = s_Gain;
        txtScore.Object.ScaleTo(PulseScale, PulseSeconds).Eased(Ease.InOutSine).InRealTime().Then(() =>
        {
            txtScore.Color = Color.White;
            txtScore.Object.ScaleTo(1, PulseSeconds).Eased(Ease.InOutSine).InRealTime();
        });
    }
}
