/*
 * Takes words from a pool, runs their whole life as one tween sequence, and gives them back when
 * it ends. Spawn prepares the pool on each call before it takes from it, and returns null if it
 * gets no instance.
 */
using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Hud;

/// <summary>Words on the battlefield that pop up, shrink while they stay, and float away.</summary>
public sealed class TextEffect : Component
{
    const string TemplatePath = "Prefabs/UI/Common/TextEffect";
    const float PopScale = 1.5f, PopSeconds = 0.15f, RestScale = 0.6f, ShrinkSeconds = 0.75f, Rise = 2.5f, FadeSeconds = 0.5f;

    [Child] WorldText m_LbDam = null!;

    /// <param name="timeLive">The seconds for which they stay after their pop.</param>
    public static TextEffect? Spawn(string? text, Vector2 position, Color textColor, float scale = 1, float timeLive = 0.5f)
    {
        var template = Template.Load(TemplatePath);
        GamePrefabManager.CreateRecyleBin(template, 0);
        var words = TrashMan.spawn<TextEffect>(template, position);
        words?.Show(text ?? "", textColor, scale, timeLive);
        return words;
    }

    void Show(string text, Color textColor, float scale, float timeLive)
    {
        m_LbDam.Text = text;
        m_LbDam.Color = textColor.WithAlpha(1);
        Object.LocalScale = new Vector2(scale);
        // Counted from the start of the sequence: the two pops take 0.3 s, so with a timeLive of
        // 0.5 the words fade and rise from 0.8 s to 1.3 s. The shrinking lasts from 0.3 s to 1.05
        // s and so overlaps with it.
        float leaves = 2 * PopSeconds + timeLive;
        Tween.Sequence(Object)
            .Append(Object.ScaleTo(PopScale * scale, PopSeconds))
            .Append(Object.ScaleTo(scale, PopSeconds))
            .Append(Object.ScaleTo(RestScale * scale, ShrinkSeconds))
            .Insert(leaves, m_LbDam.FadeTo(0, FadeSeconds))
            .Insert(leaves, Object.MoveBy(new Vector2(0, Rise), FadeSeconds))
            .Then(() => TrashMan.despawn(Object));
    }
}
