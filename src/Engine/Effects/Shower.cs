/*
 * Turns a burst's ranges into particles, and later gives those their size and colour. Throw rolls
 * each thing's launch values once and turns clockwise angles into the engine's counter-clockwise
 * ones. Particle.Draw then calls SizeAt and ColorAt with the share of its life that has passed.
 */
namespace Gildrun.Engine;

/// <summary>
/// Things of one kind that a burst throws, as the art pack describes them (content/FORMATS.md): y goes down, angles go clockwise,
/// and a pair of numbers is a range from which each thing draws its own value.
/// </summary>
sealed record Shower(
    string Fx, int Count, float[] At, float[] Every, float[] Life, float[] Dir, float[] Fan, bool Even, bool Face,
    float[] From, float[] Speed, float[] Drag, float[] Fall, float[] Wide, float[] Row, float[] Turn, float[] Spin,
    float[] Scale, float[] Size, float[] Fade, string Tint)
{
    readonly Color m_Tint = Color.Parse("#" + Tint);

    internal EffectData? Look { get; } = Assets.Load<EffectData>(Fx);

    public float LongestLife => Life.Max();

    /// <summary>
    /// Fall keeps its sign, because Particle already subtracts it from y.
    /// </summary>
    public void Throw(List<Particle> into, float start, float? life)
    {
        for (int i = 0; i < Count && Look is not null; i++)
        {
            // Even things start at one edge of the fan: four over 360 degrees stand at 0, 90, 180
            // and 270, none doubled.
            float way = -Roll(Dir) - Roll(Fan) * (Even ? (float)i / Count : Dice.Value - 0.5f);
            // Three things in a row of 100 stand at -50, 0 and 50; a single one would divide zero
            // by zero.
            float inRow = Count > 1 ? Roll(Row) * (i / (Count - 1f) - 0.5f) : 0;
            var heading = Maths.Direction(way);
            into.Add(new Particle(Look, start + Roll(At) + i * Roll(Every), life ?? Roll(Life))
            {
                Shower = this,
                Origin = new Vector2(Dice.Range(-Wide[0], Wide[0]) + inRow, Dice.Range(-Wide[1], Wide[1])) + heading * Roll(From),
                Velocity = heading * Roll(Speed),
                Drag = Roll(Drag),
                Fall = Roll(Fall),
                Turn = (Face ? way : 0) - Roll(Turn),
                Spin = -Roll(Spin),
                Scale = Roll(Scale),
            });
        }
    }

    public float SizeAt(float share) => Along(Size, share);

    public Color ColorAt(float share) => m_Tint.WithAlpha(Maths.Clamp01(Along(Fade, share)));

    static float Roll(float[] range) => range[0] == range[1] ? range[0] : Dice.Range(range[0], range[1]);

    static float Along(float[] values, float share)
    {
        // With three values, share 0.75 gives 1.5, halfway between the second and third; from
        // share 1 on, the last value holds.
        float at = share * (values.Length - 1);
        int before = Math.Min((int)at, values.Length - 1);
        return float.Lerp(values[before], values[Math.Min(before + 1, values.Length - 1)], at - before);
    }
}
