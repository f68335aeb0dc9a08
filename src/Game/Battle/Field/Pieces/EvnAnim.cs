namespace Gildrun.Battle.Field;

/// <summary>Starts its figure's clip at a point of its own, so that like decorations do not move in step.</summary>
[Requires(typeof(Figure))]
public sealed class EvnAnim : Component
{
    const float MostOffset = 2;

    public string m_AnimName = "idle";

    protected override void OnStart() => Get<Figure>()?.Play(m_AnimName, loop: true).From(Dice.Range(0, MostOffset));
}
