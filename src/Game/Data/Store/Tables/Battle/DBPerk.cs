namespace Gildrun.Data;

/// <summary>A skill that can be picked during a run, with its five levels.</summary>
[RefreshedAs("perk", HasIds = false)]
public sealed class DBPerk : ConfigRow
{
    public string name = "";
    public string name_code = "";
    public string category = "";
    public ActivePerkStat? active_lv1;
    public ActivePerkStat? active_lv2;
    public ActivePerkStat? active_lv3;
    public ActivePerkStat? active_lv4;
    public ActivePerkStat? active_lv5;
    public string passive_stats = "";
    public PassiveStatData? passive_level_values;

    /// <summary>The perks that this one needs, separated by commas.</summary>
    public string perk_cond = "";

    /// <summary>The perks that this one leads to, separated by commas.</summary>
    public string upgrade_info = "";

    /// <summary>The world from which it can appear.</summary>
    public int act_unlock;

    public PerkData? data;

    /// <summary>Where the template of an active perk's skill is.</summary>
    public static string SkillPathOf(string nameCode) => $"Prefabs/Gameplay/Skills/{nameCode}Skill";

    public override string getId() => name_code;
}
