/*
 * Holds one gift as plain fields, whose texts start empty, not null.
 */
namespace Gildrun.Net.Friends;

/// <summary>One gift between friends.</summary>
public sealed class FriendGiftData
{
    public int id;
    public string sender = "";
    public string receiver = "";
    public string gift = "";
    public int is_received;
}
