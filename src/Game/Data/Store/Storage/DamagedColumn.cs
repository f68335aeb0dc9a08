namespace Gildrun.Data.Store.Storage;

/// <summary>A JSON column that was not read whole; <paramref name="Readable"/> is null when its text is no JSON at all.</summary>
sealed record DamagedColumn(TableMap Table, Column Column, object? Key, string Text, object? Readable, string Complaint);
