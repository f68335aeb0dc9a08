namespace Gildrun.LocalServer.People;

/// <summary>Chance without dice: the same question has the same answer at any time and on any machine.</summary>
/// <param name="seed">Whom or what the questions are about.</param>
readonly struct Lot(ulong seed)
{
    const ulong Step = 0x9E3779B97F4A7C15;

    public Lot(string seed) : this(Read(seed)) { }

    /// <summary>The lot of one question, which may have a number, such as a day's, and questions of its own.</summary>
    public Lot Of(string question, long number = 0) => new Lot(Mix(seed ^ Read(question))).At(number);

    /// <summary>For a question that is asked about many numbers: read its words once, and go on from there.</summary>
    public Lot At(long number) => new(seed + (ulong)number * Step);

    /// <summary>A number from 0 to below 1.</summary>
    public double Share => (Mix(seed) >> 11) * (1.0 / (1UL << 53));

    public double Between(double low, double high) => low + (high - low) * Share;

    /// <summary>A whole number from 0 to below the limit.</summary>
    public int Below(int limit) => (int)(Share * limit);

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Below(choices.Count)];

    static ulong Read(string text)
    {
        ulong sum = 0xCBF29CE484222325;
        foreach (char letter in text) sum = (sum ^ letter) * 0x100000001B3;
        return sum;
    }

    static ulong Mix(ulong value)
    {
        value += Step;
        value = (value ^ (value >> 30)) * 0xBF58476D1CE4E5B9;
        value = (value ^ (value >> 27)) * 0x94D049BB133111EB;
        return value ^ (value >> 31);
    }
}
