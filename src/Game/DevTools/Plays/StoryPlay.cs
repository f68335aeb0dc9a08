using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;

namespace Gildrun.DevTools;

/// <summary>One run of a story world.</summary>
public sealed class StoryPlay : BattlePlay
{
    protected override string Kind => "story:WORLD [--gear LEVEL]";
    protected override string Purpose => "a world of the story";

    int World => Number(1, GameUtils.GetMaxWorldConfig());

    // World 1 is played as by a newcomer; one not yet reached as by someone who has just won and wears his first loot.
    protected override async Task Prepare()
    {
        if (Arguments.Has("gear")) Outfit.Wear(Arguments.Number("gear", 1));

        // By his first battle the server knows every player, which decides how strong the enemies are.
        await Reach.SignUp();
        if (World <= UserData.GetBestWorld()) return;

        UserData.SetBestWorld(World);
        UserData.SaveIsFinishTut(true);
        DBHelper.State.count_seri_win = 1;
        OfflineLogic.GetRewardGacha("FirstDrop", nameof(StoryPlay));
        Wardrobe.Prepare();
    }

    protected override Task Launch()
    {
        SceneHome.StartMissionStoryMode(DBHelper.GetWorldByIndex(World)!);
        return Task.CompletedTask;
    }
}
