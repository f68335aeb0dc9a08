namespace Gildrun.Engine;

/// <summary>A way to write: the inked display face or the plain one, a size, and the colours at a letter's top and bottom.</summary>
public sealed record Lettering(bool Display, float Size, Color Top, Color Bottom)
{
    static readonly Lettering s_Fallback = new(false, 24, Color.White, Color.White);
    static Dictionary<string, Lettering>? s_All;

    sealed record Baked(bool Display, float Size, string Top, string Bottom);

    static Dictionary<string, Lettering> All => s_All ??= (Assets.Load<Sheet>("Letters/Styles")?.Data<Dictionary<string, Baked>>() ?? [])
        .ToDictionary(style => style.Key, style => Read(style.Value));

    public static bool Exists(string name) => All.ContainsKey(name);

    public static Lettering Named(string name)
    {
        if (All.TryGetValue(name, out var lettering)) return lettering;

        Log.ErrorOnce($"There is no lettering \"{name}\"");
        return s_Fallback;
    }

    static Lettering Read(Baked style) => new(style.Display, style.Size, Color.Parse("#" + style.Top), Color.Parse("#" + style.Bottom));

    [OnReset]
    static void Reset() => s_All = null;
}
