using Gildrun.Data;

namespace Gildrun.Meta.Social;

/// <summary>The isle of the season's dragon, with him on it.</summary>
static class ClanIsle
{
    const string Templates = "Prefabs/UI/Clan/ClanExpeditionIcon/ClanBoss_";

    /// <summary>Puts it into a place of a screen. Without a season the place stays empty.</summary>
    public static void ShowIn(SceneObject place)
    {
        string name = DBHelper.GetClanBossBattle()?.island ?? "";
        if (place.Children is [var shown] && shown.Name == name) return;

        place.DestroyChildren();
        if (name != "") Template.Load(Templates + name)?.Instantiate(place).Name = name;
    }
}
