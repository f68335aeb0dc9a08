using Microsoft.Xna.Framework.Graphics;

namespace Gildrun.Engine;

/// <summary>Keeps the sheets that are drawn on a few large textures, because changing textures is what drawing pays for.</summary>
sealed class Atlas(GraphicsDevice device)
{
    const int Side = 2048, KeptPages = 3;

    readonly List<Page> m_Shared = [];
    readonly List<Page> m_Lone = [];

    /// <summary>What is drawn before a scene has settled and was not preloaded: the loading screen, and what the player is told first.</summary>
    readonly List<Page> m_Passing = [];
    // No loading screen comes before the first scene, whose picture would have to wait for one texture more.
    bool m_HasSettled = true;

    public int SharedPages => m_Shared.Count + m_Passing.Count;

    /// <summary>The pixels of all sheets; the empty room of a page and its smaller copies are not counted.</summary>
    public long Bytes => All.Sum(page => page.Bytes);

    /// <summary>Every sheet with its bytes, the largest first.</summary>
    public IEnumerable<(string Name, long Bytes)> Sheets =>
        All.SelectMany(page => page.Sheets).Select(sheet => (sheet.Name, sheet.Bytes)).OrderByDescending(sheet => sheet.Bytes);

    IEnumerable<Page> All => m_Shared.Concat(m_Passing).Concat(m_Lone);

    public Page PageOf(Sheet sheet) => sheet.Page ?? Add(sheet, sheet.FetchPixels(), m_HasSettled ? m_Shared : m_Passing);

    /// <summary>Brings in many sheets at once: unpacked side by side, and the highest placed first, so that they fit together.</summary>
    public void Preload(IEnumerable<Sheet> sheets)
    {
        Sheet[] wanted =
            [.. sheets.Where(sheet => sheet.Height > 0 && IsWanting(sheet)).Distinct().OrderByDescending(sheet => sheet.Height)];
        var pixels = new byte[wanted.Length][];
        Parallel.For(0, wanted.Length, i => pixels[i] = wanted[i].FetchPixels());
        for (int i = 0; i < wanted.Length; i++) Add(wanted[i], pixels[i], m_Shared);
    }

    /// <summary>Lets go of what was drawn only in passing. Whatever is still drawn comes back by itself.</summary>
    public void Settle()
    {
        m_HasSettled = true;
        foreach (var page in m_Passing) page.Dispose();
        m_Passing.Clear();
    }

    /// <summary>Lets go of every sheet, but keeps some emptied pages: making a texture takes longer than filling it.</summary>
    public void Empty()
    {
        m_HasSettled = false;
        Page[] kept = [.. m_Shared.Take(KeptPages)];
        m_Shared.RemoveRange(0, kept.Length);
        DropAll();
        foreach (var page in kept) page.Empty();
        m_Shared.AddRange(kept);
    }

    /// <summary>Frees every texture. Whatever is drawn again comes back by itself.</summary>
    public void DropAll()
    {
        foreach (var page in All) page.Dispose();
        m_Shared.Clear();
        m_Passing.Clear();
        m_Lone.Clear();
    }

    bool IsWanting(Sheet sheet) => sheet.Page is not { } page || m_Passing.Contains(page);

    Page Add(Sheet sheet, byte[] pixels, List<Page> pages)
    {
        if (sheet.StandsAlone) return AddAlone(sheet, pixels);

        foreach (var page in pages)
            if (page.TryAdd(sheet, pixels)) return page;

        var fresh = TakeEmptyPage() ?? new Page(new Texture2D(device, Side, Side, mipmap: true, SurfaceFormat.Color));
        pages.Add(fresh);
        return fresh.TryAdd(sheet, pixels) ? fresh : throw new InvalidDataException($"{sheet.Name} is larger than a page");
    }

    Page? TakeEmptyPage()
    {
        var page = m_Shared.FindLast(kept => kept.Bytes == 0);
        if (page is not null) m_Shared.Remove(page);
        return page;
    }

    Page AddAlone(Sheet sheet, byte[] pixels)
    {
        bool halves = sheet.Width % Page.Cell == 0 && sheet.Height % Page.Cell == 0;
        var page = new Page(new Texture2D(device, sheet.Width, sheet.Height, halves, SurfaceFormat.Color));
        page.Add(sheet, pixels, 0, 0);
        m_Lone.Add(page);
        return page;
    }
}
