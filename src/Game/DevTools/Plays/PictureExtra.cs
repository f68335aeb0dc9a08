namespace Gildrun.DevTools;

/// <summary>With --load, where something is drawn: the pictures that the graphics card holds when the battle has ended.</summary>
public sealed class PictureExtra : BattleExtra
{
    const double Megabyte = 1024 * 1024;

    bool m_IsWanted;

    public override void Prepare(Arguments arguments) => m_IsWanted = arguments.Has("load");

    public override void Report(LastLine line)
    {
        if (!m_IsWanted || Assets.Held is not { } held) return;
        line["picture_mb"] = Math.Round(held.Bytes / Megabyte, 1);
        line["pages"] = held.SharedPages;
    }
}
