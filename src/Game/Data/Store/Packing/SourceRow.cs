using Newtonsoft.Json.Linq;

namespace Gildrun.Data.Store.Packing;

/// <summary>A row as a file under content/tables spells it, and the record that the game reads from that.</summary>
sealed record SourceRow(string File, int Line, JObject Text, CachableObject Record);
