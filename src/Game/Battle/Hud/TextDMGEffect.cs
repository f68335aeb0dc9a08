using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Hud;

/// <summary>The number that pops out of a fighter whose health changes, rises and fades.</summary>
public sealed class TextDMGEffect : Component
{
    const float RiseSeconds = 0.3f, FadeSeconds = 0.5f, PopSeconds = 0.12f, PopSize = 0.5f;

    // Numbers in a row lean to different sides and heights, so that they can all be read. Dice would make a run depend on a setting.
    static readonly Vector2[] s_Leans = [new(0, 0.15f), new(0.4f, -0.15f), new(-0.35f, 0), new(0.25f, 0.25f), new(-0.25f, -0.3f)];
    static int s_NextLean;

    public float Rise = 0.7f;
    public float scaleNormal = 1, scaleCrit = 1.25f, scaleSkill = 2.5f;
    public Color m_ColorSkill = Color.White, m_ColorBuff = Color.White;

    [Child] WorldText m_LbDam = null!;
    Vector2 m_Start, m_Way;
    float m_Age, m_Scale;

    /// <param name="dam">Below 0 for damage, above for healing; 0 shows nothing.</param>
    public static TextDMGEffect? Spawn(Vector2 position, float dam, bool isCrit = false, bool isSkill = false)
    {
        var number = dam == 0 ? null : Take(position);
        number?.Show(dam, isCrit, isSkill);
        return number;
    }

    public static TextDMGEffect? Spawn(Vector2 position, string? msg, bool isCrit = false, bool isSkill = false)
    {
        var number = string.IsNullOrEmpty(msg) ? null : Take(position);
        number?.Show(msg, "number", Color.White, isCrit, isSkill);
        return number;
    }

    /// <summary>Sends a number that has just popped out to a place of its own, beside the way that it would take.</summary>
    public void LeanTo(Vector2 side) => m_Way = new Vector2(0, Rise) + side;

    protected override void OnFrame()
    {
        m_Age += Clock.Delta;
        if (m_Age >= RiseSeconds + FadeSeconds) TrashMan.despawn(Object);
        else Pose();
    }

    static TextDMGEffect? Take(Vector2 position) => GameSetting.getInstance().SHOW_TEXT_DAM
        ? TrashMan.spawn<TextDMGEffect>(GamePrefabManager.getInstance().m_PrefTextDMGNew, position)
        : null;

    void Show(float dam, bool isCrit, bool isSkill)
    {
        string amount = MathF.Max(1, MathF.Abs(dam)).ToStringScientific(roundNumber: 1);
        Span<char> text = stackalloc char[amount.Length + 1];
        amount.CopyTo(text);
        text[^1] = '!';
        var color = dam > 0 ? m_ColorBuff : isSkill ? m_ColorSkill : Color.White;
        Show(isCrit ? text : text[..^1], isCrit ? "critical" : "damage", color, isCrit, isSkill);
    }

    void Show(ReadOnlySpan<char> text, string lettering, Color color, bool isCrit, bool isSkill)
    {
        m_LbDam.Lettering = lettering;
        m_LbDam.Color = color;
        m_LbDam.SetText(text);
        m_Scale = isSkill ? scaleSkill : isCrit ? scaleCrit : scaleNormal;
        s_NextLean = (s_NextLean + 1) % s_Leans.Length;
        m_Start = Position;
        m_Way = new Vector2(0, Rise) + s_Leans[s_NextLean];
        m_Age = 0;
        Pose();
    }

    void Pose()
    {
        float left = 1 - Maths.Clamp01(m_Age / RiseSeconds);
        Position = m_Start + m_Way * (1 - left * left);
        Object.LocalScale = new Vector2(m_Scale * Maths.Lerp(1 + PopSize, 1, m_Age / PopSeconds));
        float faded = Maths.Clamp01((m_Age - RiseSeconds) / FadeSeconds);
        m_LbDam.Opacity = 1 - faded * faded;
    }

    [OnReset]
    static void Reset() => s_NextLean = 0;
}
