using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>A clan's emblem in the frame of its level. What has no picture shows the usual one.</summary>
public sealed class ClanEmblem : Component
{
    const string Icons = "Images/Clan/ClanIcon/", Frames = "Images/Clan/ClanFrame/";

    [Child] Image m_Icon = null!;
    [Child] Image m_Frame = null!;

    public Picture? Icon => m_Icon.Picture;

    public void Show(ClanData clan) => Show(clan.clan_avatar_namecode, clan.clan_level);

    /// <param name="icon">The emblem's name, such as "clan_icon_wolf".</param>
    public void Show(string? icon, int level)
    {
        m_Icon.Picture = Find(Icons, icon, Constants.DEFAULT_CLAN_AVATAR_NAME);
        m_Frame.Picture = Find(Frames, DBHelper.GetClanLevel(level)?.clan_frame, Constants.DEFAULT_CLAN_AVATAR_FRAME);
    }

    /// <summary>The names of all emblems that a clan can have.</summary>
    public static IReadOnlyList<string> AllIcons() => [.. Assets.PathsIn(Icons).Select(path => path[(path.LastIndexOf('/') + 1)..])];

    public static Picture? IconOf(string name) => GameUtils.LoadImage(Icons + name);

    static Picture? Find(string folder, string? name, string usual) =>
        (string.IsNullOrEmpty(name) ? null : GameUtils.LoadImage(folder + name)) ?? GameUtils.LoadImage(folder + usual);
}
