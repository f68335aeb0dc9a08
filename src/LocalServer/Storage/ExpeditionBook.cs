using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>What is stored of the expeditions: the players' part in them.</summary>
sealed class ExpeditionBook(SQLiteConnection file)
{
    /// <summary>For each clan the newest that is stored of it, up to that season.</summary>
    public List<ClanSeason> Latest(int season) =>
        file.Query<ClanSeason>("select *, max(Season) from ClanSeason where Season <= ? group by ClanId", season);

    public ClanSeason? Latest(int season, int clan) => file.Query<ClanSeason>(
        "select * from ClanSeason where ClanId = ? and Season <= ? order by Season desc limit 1", clan, season).FirstOrDefault();

    public void Save(ClanSeason clan)
    {
        if (file.Update(clan) == 0) file.Insert(clan);
    }

    public Fighter? Find(int season, string uid) => file.Find<Fighter>(Fighter.KeyOf(season, uid));

    public void Save(Fighter fighter)
    {
        if (file.Update(fighter) == 0) file.Insert(fighter);
    }
}
