using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The endless tower: its party, its limits on perks, and its gems.
public sealed partial class GameDataManager
{
    public int m_PerkLimit = PerkSlots;
    public List<PerkType> m_ListPerkBan = [];
    public MissionType m_EndlessMapMissionType;
    public int m_ChosenRoundNumEndless = -1;
    public int m_TimeStartRoundEndless;
    public List<float> m_ListCacheHPRatio = [];
    public string m_LastUsedHero = "";
    public int m_ATK_Gem, m_ATK_Speed_Gem, m_CritRate_Gem, m_CritDmg_Gem;
    public bool m_SpawnGemHolder = true;
    public List<EndlessGemType> m_EndlessUsedGemType = [];
    public EndlessGemType currentEndlessGemType;

    public bool IsEndless => m_GameMode == GameMode.Endless;
}
