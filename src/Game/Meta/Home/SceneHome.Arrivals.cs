using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using static Gildrun.Data.GameFeature;

namespace Gildrun.Meta.Home;

// Where another scene or a link has sent the player.
public sealed partial class SceneHome
{
    /// <summary>Unlocks the feature that a link names, if links may, and opens it.</summary>
    public void OnActiveDeeplink(GameFeature gameFeature)
    {
        GameFeature[] unlocked = gameFeature switch
        {
            SeasonEvent or DailyChallenge or InviteFriend => [gameFeature],
            DailyEvent => [GoldMine, BossRaid, DailyEvent],
            GoldMine or BossRaid or EndlessMode or Monopoly or WhackAMole or BounceWick or Graveyard => [DailyEvent, gameFeature],
            _ => [],
        };
        if (unlocked.Length == 0 || InGameManager.IS_TO_GAME) return;

        Log.Info($"Deeplink: OnActiveDeeplink Home {gameFeature}");
        Array.ForEach(unlocked, GameFeaturesUtils.SetUnlockFeature);
        CheckGameFeaturesUnlockStatus();

        // Without the gate: some features go by the player's progress, whatever is marked.
        if (HomeDoors.Of(gameFeature) is { } door) (door with { Ungated = true }).Enter();
    }

    void OpenTarget()
    {
        switch (TO_TAB)
        {
            case HomeTarget.ShopGold: GoFromScene(() => CheckShowShop(ShopCategory.Gold)); break;
            case HomeTarget.ShopRuby: GoFromScene(() => CheckShowShop(ShopCategory.Ruby)); break;
            case HomeTarget.Trials: GameFeaturesUtils.GoToFeature(ChallengeMode); break;
            case HomeTarget.Arena: CheckEnterArena().Forget("Returning to the arena"); break;
            case HomeTarget.DailyChallenge: GoIfOpen(DailyChallenge); break;
            case HomeTarget.Clan: GoIfOpen(Clan); break;
            case HomeTarget.DailyEvents when !ReturnFromScene(): GoIfOpen(DailyEvent); break;
            case HomeTarget.DailyEvents: break;
            case HomeTarget.Festival when GameFeaturesUtils.IsUnlockedFeature(SeasonEvent): SeasonEventDoor.ToSeasonEventBattle(); break;
            case "": ReturnFromScene(); break;
            default: GoFromScene(() => GoIfOpen(Enums.Named(TO_TAB, None))); break;
        }
    }

    static void GoIfOpen(GameFeature feature)
    {
        if (GameFeaturesUtils.IsUnlockedFeature(feature)) GameFeaturesUtils.GoToFeature(feature);
    }
}
