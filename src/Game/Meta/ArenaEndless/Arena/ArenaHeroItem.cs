using Gildrun.Battle.Characters;
using Gildrun.Config;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>How it stands with one hero of a match.</summary>
public enum ArenaHeroStatus
{
    Standby,
    Fighting,
    Win,
    Lose,
}

/// <summary>A hero of a match, small, with the mark of how it stands with him.</summary>
public sealed class ArenaHeroItem : Component
{
    [Child] Image heroImg = null!;
    [Child] SceneObject m_WinImg = null!;
    [Child] SceneObject m_LoseImg = null!;
    [Child] SceneObject m_ChosenImg = null!;
    [Child] SceneObject m_BattlingImg = null!;

    public void SetHero(HeroController? hero)
    {
        if (hero is not null) heroImg.Picture = GameUtils.LoadHeroAva(hero.m_HeroData);
    }

    public void SetStatus(ArenaHeroStatus status)
    {
        heroImg.Grey = status is ArenaHeroStatus.Win or ArenaHeroStatus.Lose ? 1 : 0;
        m_WinImg.SetActive(status == ArenaHeroStatus.Win);
        m_LoseImg.SetActive(status == ArenaHeroStatus.Lose);
        m_ChosenImg.SetActive(status == ArenaHeroStatus.Fighting);
        m_BattlingImg.SetActive(status == ArenaHeroStatus.Fighting);
    }
}
