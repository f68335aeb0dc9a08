/*
 * Moves a pooled coin through a single tween sequence in real time. DoStartMove sets everything
 * that differs between flights, and OnMoveFinish returns the coin to the pool before it tells the
 * caller.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>One coin: it bursts out of a reward, rests, and flies to its counter.</summary>
[Requires(typeof(Image))]
public sealed class CoinMoveFX : Component
{
    /// <summary>
    /// These add up to 1.05 seconds. CountFXManager's thirtieth coin waits 29 * 0.02 = 0.58 first
    /// and lands at 1.63, just within its SecondsToLand of 1.65; longer times here need a larger
    /// value there.
    /// </summary>
    const float OutSeconds = 0.3f, RestSeconds = 0.25f, HomeSeconds = 0.5f;
    const float Scatter = 100, LandingScale = 0.8f;

    Action? m_OnMoveFinish;

    public void DoStartMove(Picture? picture, Vector2 target, float delay, Action onMoveFinish)
    {
        m_OnMoveFinish = onMoveFinish;
        var scattered = Object.Position + Dice.InDisc * Scatter;
        Object.GetOrAdd<Image>().Picture = picture;
        // Keeps the coin unseen during its delay.
        Object.LocalScale = Vector2.Zero;
        Tween.Sequence(Object).Pause(delay)
            .Append(Object.MoveTo(scattered, OutSeconds).Eased(Ease.OutQuad))
            .Join(Object.ScaleTo(1, OutSeconds).Eased(Ease.OutBack))
            .Call(SoundConfig.getInstance().PlaySoundCoinCollect)
            .Pause(RestSeconds)
            .Append(Object.MoveTo(target, HomeSeconds).Eased(Ease.InOutQuad))
            .Join(Object.ScaleTo(LandingScale, HomeSeconds))
            .InRealTime()
            .Then(OnMoveFinish);
    }

    void OnMoveFinish()
    {
        SoundConfig.getInstance().PlaySoundCoinCollect();
        TrashMan.despawn(Object);
        m_OnMoveFinish?.Invoke();
    }
}
