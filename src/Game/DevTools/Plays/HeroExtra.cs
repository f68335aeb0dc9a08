using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>The hero of a played battle: who he is and what he wears, and what each of his weapons and skills has dealt.</summary>
public sealed class HeroExtra : BattleExtra
{
    public override string Options => Outfit.Options;

    public override void Prepare(Arguments arguments) => Outfit.Give(arguments);

    public override void Report(LastLine line)
    {
        var run = GameDataManager.getInstance();
        line["hero"] = run.m_CurHero?.m_NameCode ?? "";
        line["weapon"] = run.m_CurHero?.m_Weapon.m_NameCode ?? "";
        line["damage"] = run.m_DmgPerkCounter
            .OrderByDescending(dealt => dealt.Value)
            .ToDictionary(dealt => $"{dealt.Key}", dealt => (long)dealt.Value);
    }
}
