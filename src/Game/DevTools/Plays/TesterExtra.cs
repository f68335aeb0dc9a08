using Gildrun.Battle.Modes;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>--tester: the player is one, and has the buttons that win and lose a battle.</summary>
public sealed class TesterExtra : BattleExtra
{
    bool m_IsTester;

    public override string Options => "[--tester]";

    public override void Prepare(Arguments arguments)
    {
        m_IsTester = arguments.Has("tester");
        if (m_IsTester) DBHelper.State.is_tester = 1;
    }

    public override void Begin()
    {
        if (m_IsTester) UITestInGame.TryOpen();
    }
}
