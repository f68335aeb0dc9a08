using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The patrol's heroes, who run on the spot while the wood passes behind them.</summary>
public sealed class PatrolMarch : Component
{
    const float Speed = 110;

    [Child] Rect m_Wood = null!;
    [Child] Layout m_Runners = null!;

    bool m_IsMarching;

    public void Show(List<HeroModel> heroes)
    {
        m_IsMarching = heroes.Count > 0;
        m_Runners.SetItems(heroes, (Rect place, HeroModel hero) => place.Object.GetInChildren<PosedFigure>()?.Present(hero));
    }

    protected override void OnFrame()
    {
        if (m_IsMarching) m_Wood.X = (m_Wood.X - Speed * Clock.RealDelta) % m_Wood.Width;
    }
}
