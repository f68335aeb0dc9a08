namespace Gildrun.LocalServer;

/// <summary>Long lists, of which a client asks for a page at a time.</summary>
static class Paging
{
    /// <summary>The page that the request names; the last one if the list has become shorter.</summary>
    public static Reply Answer<T>(Call call, string member, IReadOnlyCollection<T> list, int size, Func<T, JsonNode?> describe)
    {
        int pages = (list.Count + size - 1) / size;
        int page = Math.Clamp(NumberIn(call, "page"), 1, Math.Max(pages, 1));
        return Reply.Ok(new JsonObject
        {
            [member] = list.Skip((page - 1) * size).Take(size).Select(describe).ToJsonArray(),
            ["page"] = page,
            ["pageSize"] = size,
            ["totalItems"] = list.Count,
            ["totalPages"] = pages,
        });
    }

    /// <summary>A number of the request's query; 0 when it is missing or something else.</summary>
    public static int NumberIn(Call call, string field) => int.TryParse(call.Request.Query(field), out int number) ? number : 0;
}
