using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>The hero of a played battle: who he is and what he wears, and what each of his weapons and skills has dealt.</summary>
public sealed class HeroExtra : BattleExtra
{
    HeroModel m_AtStart = new();

    public override string Options => Outfit.Options;

    public override void Prepare(Arguments arguments) => Outfit.Give(arguments);

    public override void Begin() => m_AtStart = GameDataManager.getInstance().m_CurHero?.Clone() ?? m_AtStart;

    public override void Report(LastLine line)
    {
        var run = GameDataManager.getInstance();
        line["hero"] = run.m_CurHero?.m_NameCode ?? "";
        line["weapon"] = run.m_CurHero?.m_Weapon.m_NameCode ?? "";
        line["power"] = (long)GameUtils.CalcHeroPower(m_AtStart);
        line["atk"] = (long)m_AtStart.m_Dmg;
        line["hp"] = (long)m_AtStart.m_HP;
        line["damage"] = run.m_DmgPerkCounter
            .OrderByDescending(dealt => dealt.Value)
            .ToDictionary(dealt => $"{dealt.Key}", dealt => (long)dealt.Value);
    }
}
