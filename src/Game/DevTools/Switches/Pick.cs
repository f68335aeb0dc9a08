using System.Globalization;

namespace Gildrun.DevTools;

/// <summary>A name on the command line with the numbers that may follow it, as in "Ninja:5".</summary>
public sealed class Pick(string text)
{
    readonly string[] m_Parts = text.Split(':');

    public string Name => m_Parts[0];

    public override string ToString() => text;

    /// <summary>The number after the first colon, or after a later one; null when it is left out.</summary>
    /// <exception cref="UsageException">It is no number, or out of range.</exception>
    public int? Number(int least, int most, int place = 1)
    {
        if (place >= m_Parts.Length) return null;
        if (int.TryParse(m_Parts[place], CultureInfo.InvariantCulture, out int number) && number >= least && number <= most)
            return number;
        throw new UsageException($"\"{text}\" needs a number from {least} to {most}");
    }

    /// <summary>The one of these that has the name.</summary>
    /// <exception cref="UsageException">None has; the message names them all.</exception>
    public T Among<T>(IEnumerable<T> known, Func<T, string> nameOf, string what) where T : class =>
        known.FirstOrDefault(one => nameOf(one).Equals(Name, StringComparison.OrdinalIgnoreCase))
        ?? throw new UsageException($"There is no {what} \"{Name}\", only {string.Join(", ", known.Select(nameOf))}");
}
