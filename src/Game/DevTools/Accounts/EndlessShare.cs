using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

/// <summary>A party for the endless tower, led by the hero who wears the account's strength.</summary>
public sealed class EndlessShare : ReachShare
{
    public override Task Finish(Reach reach)
    {
        string? leader = DBHelper.GetCurrentHero()?.m_NameCode;
        foreach (string hero in DBHelper.GetListPlayerHeros().Select(row => row.hero_name_code).OrderByDescending(name => name == leader))
        {
            if (EndlessUtils.Deployed.Count < EndlessUtils.OpenSlots) EndlessUtils.Toggle(hero, replaced: null);
        }
        return Task.CompletedTask;
    }
}
