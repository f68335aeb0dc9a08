/*
 * Builds the JSON that ChatHub hands to ChatClient.Send. Stored chat lines pass through Describe
 * or DescribeGift into an array, even when there is just one, and Envelope wraps the result with
 * its outcome. Nothing here keeps state or changes a line.
 */
using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer;

/// <summary>How the chat's replies are written to clients.</summary>
static class ChatAnswers
{
    /// <summary>
    /// Success follows from the code alone: 0 gives success 1, while any other code gives success 0
    /// and is passed on as error_code.
    /// </summary>
    public static JsonObject Envelope(JsonNode? data, int code = 0) =>
        new() { ["success"] = code == 0 ? 1 : 0, ["error_code"] = code, ["data"] = data };

    public static JsonObject Envelope(IEnumerable<ChatLine> lines) => Envelope(lines.Select(Describe).ToJsonArray());

    /// <summary>Tells a giver that his piece is not posted now: it was before, or goes back to him.</summary>
    public static JsonObject AboutGift(string item, int code = 0)
    {
        var answer = Envelope(null, code);
        // Stands beside data, which is null here, not inside it.
        answer["item_id"] = item;
        return answer;
    }

    static JsonNode Describe(ChatLine line)
    {
        var content = new JsonObject
        {
            ["type"] = line.Kind switch { LineKind.Text => "text", LineKind.Gift => "gift", _ => "notif" },
            ["message"] = line.Message,
        };
        if (line.Term.Length > 0) content["term"] = line.Term;
        if (line.Kind == LineKind.Gift)
        {
            // Parsed only for gifts, since ChatHub leaves other lines without this JSON.
            content["gifts"] = JsonNode.Parse(line.Gift);
            content["is_received_gift"] = line.IsOpenGift ? 0 : 1;
            content["received_by"] = line.TakenBy;
        }
        return new JsonObject
        {
            ["id"] = $"{line.Id}",
            ["clan_id"] = $"{line.ClanId}",
            ["player_uid"] = line.Uid,
            ["game_id"] = PublicView.GameIdOf(line.Uid),
            ["content"] = content,
            ["sent_at"] = line.Sent,
            ["channel_id"] = $"clan_{line.ClanId}",
            ["avatar"] = line.Avatar,
            ["username"] = line.Name,
        };
    }

    /// <summary>
    /// Ids stay numbers here, whereas Describe writes them as strings; ChatHub.Take finds the line
    /// by this same id.
    /// </summary>
    public static JsonNode DescribeGift(ChatLine line)
    {
        var gift = JsonNode.Parse(line.Gift)!.AsObject();
        gift["id"] = line.Id;
        gift["message_id"] = line.Id;
        gift["clan_id"] = line.ClanId;
        gift["createdAt"] = line.Sent;
        gift["updatedAt"] = line.Sent;
        return gift;
    }
}
