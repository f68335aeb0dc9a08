/*
 * Holds the art's numbers as read, for FigureData to index by name and Pose to turn into matrices;
 * Aims and Reaches are rows of bone indexes told apart by position.
 */
namespace Gildrun.Engine;

/// <summary>A figure as the art pack describes it (content/FORMATS.md): y goes down, angles go clockwise.</summary>
sealed record FigureFile(
    string Kind, float FigureScale, float[] Area, FigureFile.Bone[] Bones, FigureFile.Slot[] Slots, int[][] Aims, int[][] Reaches,
    Dictionary<string, Dictionary<string, Dictionary<string, int[]>>> Skins, Dictionary<string, FigureFile.Clip> Clips)
{
    /// <summary>
    /// Pose takes a negative parent as none and needs each parent listed before its children.
    /// </summary>
    public sealed record Bone(string Name, int Parent, float X, float Y);

    public sealed record Slot(string Name, int Bone, bool Shown);

    public sealed record Clip(float Seconds, bool Loop, Event[] Events, Show[] Shows, Track[] Tracks);

    public sealed record Event(float Time, string Name);

    public sealed record Show(float Time, string Slot, string Picture);

    public sealed record Track(int Bone, int Channel, bool Adds, float[] Curve);
}
