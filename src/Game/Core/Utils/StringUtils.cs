namespace Gildrun.Core;

/// <summary>Comparing and case-folding the ASCII names that ids and codes are made of.</summary>
public static class StringUtils
{
    /// <summary>Whether both texts exist and are the same; null equals nothing, not even null.</summary>
    public static bool CompareStringAlphabet(string? a, string? b, bool ignoreCase = false)
    {
        if (a is null || b is null || a.Length != b.Length) return false;
        if (!ignoreCase) return a == b;

        for (int at = 0; at < a.Length; at++)
            if (ToLowerFastAlphabet(a[at]) != ToLowerFastAlphabet(b[at])) return false;
        return true;
    }

    /// <summary>Lower case; blanks, controls, quotes and the backslash become a dash.</summary>
    public static char ToLowerFastAlphabet(char letter) => IsSeparator(letter) ? '-' : ToLowerFastIfAlphabet(letter);

    /// <summary>Upper case; blanks, controls, quotes and the backslash become a dash.</summary>
    public static char ToUpperFastAlphabet(char letter) => IsSeparator(letter) ? '-' : ToUpperFastIfAlphabet(letter);

    public static char ToLowerFastIfAlphabet(char letter) => char.IsAsciiLetter(letter) ? char.ToLowerInvariant(letter) : letter;

    public static char ToUpperFastIfAlphabet(char letter) => char.IsAsciiLetter(letter) ? char.ToUpperInvariant(letter) : letter;

    static bool IsSeparator(char letter) => letter is <= ' ' or '"' or '\'' or '\\' or '\x7f';
}
