using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Net;

public static partial class APIHelper
{
    public static LevelUpHeroResponse LevelUpHero(HeroModel hero) => OfflineLogic.LevelUpHero(hero);
}
