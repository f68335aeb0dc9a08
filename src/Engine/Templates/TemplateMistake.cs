namespace Gildrun.Engine;

/// <summary>Something wrong in a template file, and where it stands.</summary>
public sealed record TemplateMistake(string Path, int Line, string What)
{
    internal TemplateMistake(Origin origin, string what) : this(origin.Path, origin.Line, what) { }

    /// <summary>In the form of a compiler's error, so that builds and editors lead to the line.</summary>
    public string Describe(string folder) => $"{System.IO.Path.Combine(folder, Path)}.xml({Line}): error: {What}";
}
