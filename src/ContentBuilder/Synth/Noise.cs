namespace Gildrun.ContentBuilder.Synth;

/// <summary>Hiss. With a pitch it becomes coarse, like an old machine.</summary>
sealed class Noise(Chance chance) : ISource
{
    float m_Phase = 1, m_Held;

    public void Fill(Span<float> block, float hz)
    {
        float step = Math.Min(1, hz / Tape.Rate);
        for (int i = 0; i < block.Length; i++)
        {
            m_Phase += step;
            if (m_Phase >= 1)
            {
                m_Phase -= 1;
                m_Held = chance.Next();
            }
            block[i] = m_Held;
        }
    }
}
