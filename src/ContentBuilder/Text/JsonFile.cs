using System.Runtime.InteropServices;
using System.Text.Json;

namespace Gildrun.ContentBuilder.Text;

/// <summary>A JSON file whose values know where they stand, so that a mistake can be found.</summary>
public sealed class JsonFile
{
    readonly string m_Path;
    readonly byte[] m_Bytes;

    public JsonFile(string path)
    {
        m_Path = path;
        m_Bytes = File.ReadAllBytes(path);
        try { Root = JsonDocument.Parse(m_Bytes, new() { AllowDuplicateProperties = false }).RootElement; }
        catch (JsonException e) { throw new ContentException($"{TextLine.Shown(path)}:{(e.LineNumber ?? 0) + 1}: {e.Message}"); }
    }

    public JsonElement Root { get; }

    /// <summary>The file and the line in which one of its values begins.</summary>
    public string Where(JsonElement value)
    {
        m_Bytes.AsSpan().Overlaps(JsonMarshal.GetRawUtf8Value(value), out var start);
        return $"{TextLine.Shown(m_Path)}:{m_Bytes.AsSpan(0, start).Count((byte)'\n') + 1}";
    }

    public ContentException Mistake(JsonElement value, string what) => new($"{Where(value)}: {what}");
}
