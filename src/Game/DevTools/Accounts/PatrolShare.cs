using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>A patrol that has been out for a night, with every hero who has a place.</summary>
public sealed class PatrolShare : ReachShare
{
    const double HoursOut = 7.2;

    public override Task Finish(Reach reach)
    {
        if (!PatrolUtils.IsUnlockPatrol()) return Task.CompletedTask;

        PatrolUtils.CheckValidity();
        foreach (var hero in DBHelper.GetListPlayerHeros()) PatrolUtils.Deploy(hero.hero_name_code);
        DBHelper.State.first_Patrol = 1;
        DBHelper.AddPatrolTime_Hours(HoursOut);
        return Task.CompletedTask;
    }
}
