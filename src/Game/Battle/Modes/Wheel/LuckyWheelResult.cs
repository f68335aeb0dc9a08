using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>A row that tells of one result of the lucky wheel.</summary>
public sealed class LuckyWheelResult : PerkFace
{
    [Child] SceneObject m_FreeMark = null!;
    [Child] SceneObject m_AdMark = null!;
    [Child] SceneObject m_Yours = null!;

    /// <param name="isAlone">Whether nothing else was won, from which it would have to be told.</param>
    public void SetPerk(PerkModel perk, bool isFree, bool isAlone)
    {
        SetPerk(perk, perk.currentStacking, perk.currentStacking);
        m_FreeMark.SetActive(isFree);
        m_AdMark.SetActive(!isFree);
        m_Yours.SetActive(isFree && !isAlone);
    }
}
