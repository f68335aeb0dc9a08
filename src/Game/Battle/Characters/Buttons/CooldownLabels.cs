using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>How a skill's button writes its countdown.</summary>
public static class CooldownLabels
{
    /// <summary>Whole seconds, and tenths in the last one; without garbage.</summary>
    public static void SetSecondsLeft(this Label label, float seconds)
    {
        Span<char> text = stackalloc char[16];
        seconds.TryFormat(text, out int length, seconds < 1 ? "0.#" : "0", LanguageUtils.Numbers);
        label.SetText(text[..length]);
    }
}
