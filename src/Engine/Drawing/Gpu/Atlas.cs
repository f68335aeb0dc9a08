using Microsoft.Xna.Framework.Graphics;

namespace Gildrun.Engine;

/// <summary>Keeps the sheets that are drawn on a few large textures, because changing textures is what drawing pays for.</summary>
sealed class Atlas(GraphicsDevice device)
{
    const int Side = 2048, KeptPages = 3;

    readonly List<Page> m_Shared = [];
    readonly List<Page> m_Lone = [];

    public int SharedPages => m_Shared.Count;

    /// <summary>The pixels of all sheets; the empty room of a page and its smaller copies are not counted.</summary>
    public long Bytes => m_Shared.Concat(m_Lone).Sum(page => page.Bytes);

    public Page PageOf(Sheet sheet) => sheet.Page ?? Add(sheet, sheet.FetchPixels());

    /// <summary>Brings in many sheets at once: unpacked side by side, and the highest placed first, so that they fit together.</summary>
    public void Preload(IEnumerable<Sheet> sheets)
    {
        Sheet[] wanted =
            [.. sheets.Where(sheet => sheet is { Page: null, Height: > 0 }).Distinct().OrderByDescending(sheet => sheet.Height)];
        var pixels = new byte[wanted.Length][];
        Parallel.For(0, wanted.Length, i => pixels[i] = wanted[i].FetchPixels());
        for (int i = 0; i < wanted.Length; i++) Add(wanted[i], pixels[i]);
    }

    /// <summary>Lets go of every sheet, but keeps some emptied pages: making a texture takes longer than filling it.</summary>
    public void Empty()
    {
        Page[] kept = [.. m_Shared.Take(KeptPages)];
        m_Shared.RemoveRange(0, kept.Length);
        DropAll();
        foreach (var page in kept) page.Empty();
        m_Shared.AddRange(kept);
    }

    /// <summary>Frees every texture. Whatever is drawn again comes back by itself.</summary>
    public void DropAll()
    {
        foreach (var page in m_Shared.Concat(m_Lone)) page.Dispose();
        m_Shared.Clear();
        m_Lone.Clear();
    }

    Page Add(Sheet sheet, byte[] pixels)
    {
        if (sheet.StandsAlone) return AddAlone(sheet, pixels);

        foreach (var page in m_Shared)
            if (page.TryAdd(sheet, pixels)) return page;

        var fresh = new Page(new Texture2D(device, Side, Side, mipmap: true, SurfaceFormat.Color));
        m_Shared.Add(fresh);
        return fresh.TryAdd(sheet, pixels) ? fresh : throw new InvalidDataException($"{sheet.Name} is larger than a page");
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
