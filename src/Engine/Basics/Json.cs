using System.Globalization;
using System.Reflection;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Gildrun.Engine;

/// <summary>
/// JSON in and out. Reading keeps what a constructor set where the text says null, and skips a member that it cannot read.
/// </summary>
public static class Json
{
    static readonly PlainFields s_Members = new();
    static readonly JsonSerializerSettings s_Writing = new() { ContractResolver = s_Members, ReferenceLoopHandling = ReferenceLoopHandling.Ignore };
    static readonly JsonSerializerSettings s_Sparse = new(s_Writing) { NullValueHandling = NullValueHandling.Ignore };
    static readonly UTF8Encoding s_Utf8 = new(encoderShouldEmitUTF8Identifier: false);

    // Kept between calls: a saved battle is some hundred kilobytes, and is written in the middle of the fight.
    [ThreadStatic] static StringBuilder? s_SpareText;

    public static string Write(object? value) => Write(value, s_Writing);

    /// <summary>Writes UTF-8 without making a text first. The stream stays open.</summary>
    public static void WriteTo(Stream stream, object? value)
    {
        using var writer = new StreamWriter(stream, s_Utf8, leaveOpen: true);
        JsonSerializer.Create(s_Writing).Serialize(writer, value);
    }

    /// <summary>A value that is written as the caller spells it, which must be sound JSON.</summary>
    public static object Raw(Action<StringBuilder> spell) => new Newtonsoft.Json.Linq.JRaw(Spell(spell));

    /// <summary>Leaves out the members that are null.</summary>
    public static string WriteSparse(object? value) => Write(value, s_Sparse);

    /// <summary>The value, or the type's default when the text is empty or no JSON. What was passed over is logged as a warning.</summary>
    public static T? Read<T>(string? text) => Read(typeof(T), text, Log.Warning) is T value ? value : default;

    /// <summary>
    /// The value, or null when the text is empty or no JSON. <paramref name="skipped"/> is told of all that was passed over,
    /// and <paramref name="skippedPath"/> of where it stood, as in "items[2].level".
    /// </summary>
    public static object? Read(Type type, string? text, Action<string> skipped, Action<string>? skippedPath = null)
    {
        if (string.IsNullOrWhiteSpace(text)) return null;

        var settings = new JsonSerializerSettings
        {
            ContractResolver = s_Members,
            NullValueHandling = NullValueHandling.Ignore,
            ObjectCreationHandling = ObjectCreationHandling.Replace,
            Error = (_, failure) =>
            {
                if (failure.CurrentObject is null) return;
                skipped($"Reading {type.Name}, skipped \"{failure.ErrorContext.Path}\": {failure.ErrorContext.Error.Message}");
                skippedPath?.Invoke(failure.ErrorContext.Path);
                failure.ErrorContext.Handled = true;
            },
        };
        try
        {
            // Skipping is for a member of the wrong kind. A text that breaks off must not pass as a shorter one.
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            var whole = JToken.Load(reader);
            if (reader.Read()) throw new JsonReaderException("The text goes on after its value.");

            // From the tree, since the text's reader loses its place at a list that stands for a number.
            return whole.ToObject(type, JsonSerializer.Create(settings));
        }
        catch (JsonException failure)
        {
            skipped($"Reading {type.Name} failed: {failure.Message}");
            return null;
        }
    }

    /// <summary>A deep copy, by way of JSON.</summary>
    public static T Clone<T>(T value) where T : class => (T)Read(value.GetType(), Write(value), Log.Warning)!;

    static string Write(object? value, JsonSerializerSettings settings) =>
        Spell(text => JsonSerializer.Create(settings).Serialize(new StringWriter(text, CultureInfo.InvariantCulture), value));

    static string Spell(Action<StringBuilder> spell)
    {
        // Taken out while in use, since a member of the value may itself write JSON.
        var text = s_SpareText ?? new StringBuilder();
        s_SpareText = null;
        spell(text);
        string spelled = text.ToString();
        s_SpareText = text.Clear();
        return spelled;
    }

    /// <summary>Reaches fields by reflection. To compile an accessor for each of a thousand took longer than all that it saved later.</summary>
    sealed class PlainFields : DefaultContractResolver
    {
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member) =>
            member is FieldInfo ? new ReflectionValueProvider(member) : base.CreateMemberValueProvider(member);
    }
}
