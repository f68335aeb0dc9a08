namespace Gildrun.ContentBuilder.Synth;

/// <summary>Something that makes sound, a short block at a time.</summary>
interface ISource
{
    void Fill(Span<float> block, float hz);
}
