using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>The world map, which must open at the card of the furthest world that he may play, and let him into it.</summary>
public sealed class WorldsTour : TourArea
{
    public override string Name => "worlds";

    public override async Task Go(Tour tour)
    {
        int world = UserData.GetCurWorldID();
        await tour.ToBattleTab();
        await tour.Press("itemWorld");
        await tour.Reach($"card of world {world}", () => Scenes.Current == SceneConfig.SCENE_WORLD && !Scenes.IsChanging);
        await tour.Press("m_BtnEnter", button => button.Object.GetInParent<ItemWorld>()?.m_WorldConfig?.index == world);
        await tour.Reach($"home in world {world}", () => Scenes.Current == SceneConfig.SCENE_HOME && !Scenes.IsChanging);
    }
}
