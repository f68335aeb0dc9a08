using Gildrun.Config;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Holds the picture of a battle's island, which is a template named like its map.</summary>
public sealed class SeasonEventIsland : Component
{
    string m_Shown = "";

    /// <summary>The island on which the festival's own battles are fought.</summary>
    public void ShowFestival() => Show(SeasonEventUtils.GetSeasonEventConfigModel()?.GetBattleMapName());

    public void Show(string? map)
    {
        string name = $"Battle_{map}";
        if (name == m_Shown || GameUtils.LoadPrefabUI(name, $"Prefabs/UI/SeasonEvent/EventBattleIc/{name}") is not { } island) return;

        foreach (var old in Object.Children.ToArray()) old.Destroy();
        island.Instantiate(Object);
        m_Shown = name;
    }
}
