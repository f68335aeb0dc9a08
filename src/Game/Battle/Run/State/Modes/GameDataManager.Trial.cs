using Gildrun.Data;

namespace Gildrun.Battle.Run;

// A run with a hero or gear on loan.
public sealed partial class GameDataManager
{
    public DBOfferTrial? m_TrialOffer;
    public bool m_IsUsingHiredHero;
    public string m_HiredHeroNameCode = "";
}
