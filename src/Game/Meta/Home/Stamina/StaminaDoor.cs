using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>The offer of stamina, which has no button of its own.</summary>
static class StaminaDoor
{
    public static HomeDoor Row => new(GameFeature.Stamina, DoorPlace.Behind, "")
    {
        Open = SceneHome.OfferStamina,
    };
}
