namespace Gildrun.DevTools;

/// <summary>The milliseconds of many frames, and the figures that sum them up.</summary>
public sealed class Timings(int expected)
{
    readonly List<double> m_Milliseconds = new(expected);

    public int Count => m_Milliseconds.Count;
    public double Median => At(0.5);
    public double P99 => At(0.99);
    public double Most => At(1);

    public void Add(double milliseconds) => m_Milliseconds.Add(milliseconds);

    double At(double share) => Count == 0 ? 0 : Math.Round(m_Milliseconds.Order().ElementAt((int)((Count - 1) * share)), 3);
}
