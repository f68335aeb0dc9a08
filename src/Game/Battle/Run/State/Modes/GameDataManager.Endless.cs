using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The endless tower: its party, its limits on perks, and its gems.
public sealed partial class GameDataManager
{
    /// <summary>How many perks of a kind a hero can have; in every other mode it is the usual number.</summary>
    public int m_PerkLimit = PerkSlots;

    public List<PerkType> m_ListPerkBan = [];
    public MissionType m_EndlessMapMissionType;
    public int m_ChosenRoundNumEndless = -1;
    public int m_TimeStartRoundEndless;

    /// <summary>The round that follows, from the fall of a floor's boss until it begins; 0 while a floor is being played.</summary>
    public int m_NextRoundEndless;
    public List<float> m_ListCacheHPRatio = [];
    public string m_LastUsedHero = "";
    public int m_ATK_Gem, m_ATK_Speed_Gem, m_CritRate_Gem, m_CritDmg_Gem;
    public bool m_SpawnGemHolder = true;
    public List<EndlessGemType> m_EndlessUsedGemType = [];
    public EndlessGemType currentEndlessGemType;

    public bool IsEndless => m_GameMode == GameMode.Endless;

    void ResetEndless()
    {
        m_TimeStartRoundEndless = m_NextRoundEndless = 0;
        m_ATK_Gem = m_ATK_Speed_Gem = m_CritRate_Gem = m_CritDmg_Gem = 0;
        m_SpawnGemHolder = true;
        m_EndlessUsedGemType = [];
        currentEndlessGemType = EndlessGemType.None;
    }
}
