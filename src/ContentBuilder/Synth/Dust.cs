namespace Gildrun.ContentBuilder.Synth;

/// <summary>Single clicks at random, the pitch being their number a second: embers, sparks, pebbles.</summary>
sealed class Dust(Chance chance) : ISource
{
    public void Fill(Span<float> block, float hz)
    {
        float odds = hz / Tape.Rate;
        for (int i = 0; i < block.Length; i++)
            block[i] = MathF.Abs(chance.Next()) < odds ? 8 * chance.Next() : 0;
    }
}
