using System.Runtime.Serialization;

namespace Gildrun.Battle.Run;

/// <summary>A piece of a level's design, stored as a JSON text of its own inside that of its parent. It is not changed once read.</summary>
[DataContract]
public abstract class LevelRecord
{
    /// <summary>Null, and a warning, when the text is no JSON object. A missing key leaves its field's first value.</summary>
    public static T? Parse<T>(string? text) where T : LevelRecord
    {
        var record = Json.Read(typeof(T), text, why => Log.Warning($"Parse {typeof(T).Name} Error {why}: \n Data: {text}")) as T;
        record?.Normalize();
        return record;
    }

    public string ConvertToJSON() => Json.WriteSparse(this);

    /// <summary>Puts sound values in the place of those that make no sense.</summary>
    protected virtual void Normalize() { }

    public static List<T> Unfold<T>(List<string> texts) where T : LevelRecord => [.. texts.Select(Parse<T>).OfType<T>()];

    public static List<string> Fold(IEnumerable<LevelRecord> records) => [.. records.Select(record => record.ConvertToJSON())];
}
