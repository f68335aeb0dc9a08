using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

// The features that are new to the player, a few after each battle.
public sealed partial class HomeTrigger
{
    const int MostAnnounced = 2;

    // Since the last battle or start, whatever other scenes the player has been to meanwhile.
    static int s_Announced;

    // He has just lost, and has read that a stronger hero makes the next try easier.
    static bool s_WantsToTryAgain;

    /// <summary>Unveils a feature, where its lesson can point at its door.</summary>
    public static void Announce(GameFeature feature)
    {
        PopupManager.CloseDialogs();
        if (StandsInBattleTab(feature)) SceneHome.instance?.OnClickToMainStory();
        PopupUnlockNewFeature.getInstance().Show(feature);
    }

    // What is new beyond that waits for the next battle's end, but for the comfort after the first defeat, which would come too late.
    bool CheckNewFeaturesUnlock()
    {
        var features = GameFeaturesUtils.GetListNewFeatureUnlock();
        if (s_Announced >= MostAnnounced) features.RemoveAll(feature => feature != GameFeature.PlayStory);
        if (s_WantsToTryAgain) features.RemoveAll(feature => !MakesHeroStronger(feature) && feature != GameFeature.PlayStory);
        if (features.Count == 0) return false;

        var feature = features[0];
        if (StandsInBattleTab(feature) && SceneHome.instance is not { ShowsWorld: true }) return false;

        if (feature != GameFeature.PlayStory) s_Announced++;
        Announce(feature);
        return true;
    }

    static bool MakesHeroStronger(GameFeature feature) =>
        feature is GameFeature.Loadout or GameFeature.Alchemy or GameFeature.Talent or GameFeature.Shop or GameFeature.Pet;

    // From any other tab, and from the back of the world's card, its lesson could not point at the door, and would be lost.
    static bool StandsInBattleTab(GameFeature feature) =>
        GameFeaturesUtils.IsFeatureOnMainScreen(feature)
        || HomeDoors.Of(feature) is { } door && HomeDoors.Named(door.Name)?.Place is not (DoorPlace.Tab or DoorPlace.Behind);
}
