using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>
/// With --load, where something is drawn: the pictures that the graphics card holds when the battle has ended,
/// and those of them that were not there when it began. --pictures lists them in a file, the largest first.
/// </summary>
public sealed class PictureExtra : BattleExtra
{
    const double Megabyte = 1024 * 1024;

    bool m_IsWanted;
    string? m_ListFile;
    HashSet<string>? m_Preloaded;

    public override string Options => "[--pictures FILE]";

    public override void Prepare(Arguments arguments)
    {
        m_IsWanted = arguments.Has("load");
        m_ListFile = arguments.Text("pictures");
    }

    public override void Watch()
    {
        if (m_IsWanted && m_Preloaded is null && InGameManager.Battle is { MISSION_STARTED: true })
            m_Preloaded = [.. Assets.HeldSheets.Select(sheet => sheet.Name)];
    }

    public override void Report(LastLine line)
    {
        if (!m_IsWanted || Assets.Held is not { } held) return;
        line["picture_mb"] = Math.Round(held.Bytes / Megabyte, 1);
        line["pages"] = held.SharedPages;
        line["late_pictures"] = Assets.HeldSheets.Select(sheet => sheet.Name).Where(name => m_Preloaded?.Contains(name) == false).ToList();
        if (m_ListFile is not null) File.WriteAllLines(m_ListFile, Assets.HeldSheets.Select(Describe));
    }

    static string Describe((string Name, long Bytes) sheet) =>
        FormattableString.Invariant($"{sheet.Bytes / Megabyte:0.00} MB  {sheet.Name}");
}
