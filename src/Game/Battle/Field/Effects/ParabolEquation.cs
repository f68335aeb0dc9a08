namespace Gildrun.Battle.Field;

/// <summary>The curve A·x² + B·x + C.</summary>
public readonly record struct ParabolEquation(float A, float B, float C)
{
    /// <summary>A chance in percent that starts flat at the first shot and is certain at the last.</summary>
    public static ParabolEquation CreateEquation(float minRate, float maxShot)
    {
        if (maxShot <= 1) return new(0, 0, 100);

        float a = (100 - minRate) / MathF.Pow(maxShot - 1, 2);
        return new(a, -2 * a, a + minRate);
    }

    public float CalculateEquation(float x) => A * x * x + B * x + C;
}
