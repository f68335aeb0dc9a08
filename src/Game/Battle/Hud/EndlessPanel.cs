using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Hud;

/// <summary>What the endless mode adds to the battle's screen: the floor, and the gems that the tower has.</summary>
public sealed class EndlessPanel : Component
{
    const float Pulse = 0.4f, PulseSeconds = 0.6f;
    const float BannerSeconds = 2.5f;

    [Child] Label m_FloorText = null!;
    [Child] Label m_Banner = null!;
    [Child] Label m_LbATKGem = null!;
    [Child] Label m_LbATKSpeedGem = null!;
    [Child] Label m_LbCritRateGem = null!;
    [Child] Label m_LbCritDmgGem = null!;

    static GameDataManager RunData => GameDataManager.getInstance();

    public void UpdateTextNextRound(int floor) => m_FloorText.SetTerm("Endless/floor_number", floor);

    /// <summary>Says for a moment that the floor is done.</summary>
    public void ShowFloorWon(int floor)
    {
        m_Banner.SetTerm("Endless/floor_won", floor);
        m_Banner.Show();
        m_Banner.Object.PunchScale(Pulse, PulseSeconds);
        After(nameof(HideBanner), BannerSeconds, HideBanner);
    }

    /// <summary>Shows how many of a gem there are; None is for all.</summary>
    public void UpdateGemCountTxt(EndlessGemType gemType)
    {
        if (gemType is EndlessGemType.None or EndlessGemType.ATK) Show(m_LbATKGem, RunData.m_ATK_Gem);
        if (gemType is EndlessGemType.None or EndlessGemType.ATK_Speed) Show(m_LbATKSpeedGem, RunData.m_ATK_Speed_Gem);
        if (gemType is EndlessGemType.None or EndlessGemType.CritRate) Show(m_LbCritRateGem, RunData.m_CritRate_Gem);
        if (gemType is EndlessGemType.None or EndlessGemType.CritDmg) Show(m_LbCritDmgGem, RunData.m_CritDmg_Gem);
    }

    public void PulseGem(EndlessGemType gemType) => (gemType switch
    {
        EndlessGemType.ATK => m_LbATKGem,
        EndlessGemType.ATK_Speed => m_LbATKSpeedGem,
        EndlessGemType.CritRate => m_LbCritRateGem,
        _ => m_LbCritDmgGem,
    }).Object.Parent?.PunchScale(Pulse, PulseSeconds);

    static void Show(Label label, int gems) => label.Text = $"×{gems}";

    void HideBanner() => m_Banner.Hide();
}
