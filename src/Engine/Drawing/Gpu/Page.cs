using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Gildrun.Engine;

/// <summary>A texture that takes in sheets, each as far up as it goes.</summary>
sealed class Page(Texture2D texture) : IDisposable
{
    /// <summary>The smallest copy of the pixels that is filled, for drawing them small.</summary>
    public const int LastLevel = 3;

    /// <summary>Sheets lie at multiples of this, so that they stay apart in the smallest copy.</summary>
    public const int Cell = 1 << LastLevel;

    readonly int[] m_UsedDown = new int[texture.Width / Cell];
    readonly List<Sheet> m_Sheets = [];

    public Texture2D Texture => texture;
    public Vector2 Size { get; } = new(texture.Width, texture.Height);

    public IReadOnlyList<Sheet> Sheets => m_Sheets;

    public long Bytes => m_Sheets.Sum(sheet => sheet.Bytes);

    public bool TryAdd(Sheet sheet, byte[] pixels)
    {
        var (column, top) = HighestPlace(sheet.Width / Cell);
        if (top > texture.Height - sheet.Height) return false;

        m_UsedDown.AsSpan(column, sheet.Width / Cell).Fill(top + sheet.Height);
        Add(sheet, pixels, column * Cell, top);
        return true;
    }

    public void Add(Sheet sheet, byte[] pixels, int left, int top)
    {
        for (int level = 0; level <= LastLevel && level < texture.LevelCount; level++)
        {
            var place = new Rectangle(left >> level, top >> level, sheet.Width >> level, sheet.Height >> level);
            if (level > 0) Halve(MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()), place.Width, place.Height);
            texture.SetData(level, place, pixels, 0, place.Width * place.Height * Bitmap.BytesPerPixel);
        }
        m_Sheets.Add(sheet);
        sheet.PlaceOn(this, left, top);
    }

    /// <summary>As new again. The old pixels are wiped, or they would show at the rim of a neighbour that is drawn small.</summary>
    public void Empty()
    {
        const int StripHeight = 128;
        var nothing = new byte[texture.Width * StripHeight * Bitmap.BytesPerPixel];
        for (int top = 0, used = m_UsedDown.Max(); top < used; top += StripHeight)
        {
            for (int level = 0; level <= LastLevel; level++)
            {
                var strip = new Rectangle(0, top >> level, texture.Width >> level, StripHeight >> level);
                texture.SetData(level, strip, nothing, 0, strip.Width * strip.Height * Bitmap.BytesPerPixel);
            }
        }
        Array.Clear(m_UsedDown);
        DropSheets();
    }

    public void Dispose()
    {
        DropSheets();
        texture.Dispose();
    }

    void DropSheets()
    {
        foreach (var sheet in m_Sheets.Where(sheet => sheet.Page == this)) sheet.LeavePage();
        m_Sheets.Clear();
    }

    (int Column, int Top) HighestPlace(int columns)
    {
        var best = (Column: 0, Top: int.MaxValue);
        for (int column = 0; column + columns <= m_UsedDown.Length; column++)
        {
            int top = 0;
            foreach (int used in m_UsedDown.AsSpan(column, columns)) top = Math.Max(top, used);
            if (top < best.Top) best = (column, top);
        }
        return best;
    }

    /// <summary>Shrinks the pixels in place to the given size: each is the mean of four, two channels reckoned at once.</summary>
    static void Halve(Span<uint> pixels, int width, int height)
    {
        const uint EveryOther = 0x00ff00ff, Rounding = 0x00020002;
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                int upper = 4 * y * width + 2 * x, lower = upper + 2 * width;
                uint a = pixels[upper], b = pixels[upper + 1], c = pixels[lower], d = pixels[lower + 1];
                uint even = (a & EveryOther) + (b & EveryOther) + (c & EveryOther) + (d & EveryOther) + Rounding;
                uint odd = (a >> 8 & EveryOther) + (b >> 8 & EveryOther) + (c >> 8 & EveryOther) + (d >> 8 & EveryOther) + Rounding;
                pixels[y * width + x] = even >> 2 & EveryOther | (odd >> 2 & EveryOther) << 8;
            }
        }
    }
}
