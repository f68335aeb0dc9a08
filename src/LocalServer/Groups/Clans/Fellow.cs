using Gildrun.LocalServer.People;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>A member of a clan as others see him, made-up or real.</summary>
sealed record Fellow(MemberRow Row, string Name, string Avatar, int Level, Person? Person)
{
    /// <summary>What one of the people brings his clan: exp in a day of diligent play, and medals in a week of it.</summary>
    const double ExpADay = 40, MedalsAWeek = 20;

    public string Uid => Row.Uid;
    public ClanRole Role => Row.Role;
    public long Exp => Row.Exp + Brought(ExpADay);
    public long Medals => Row.Medals + Brought(MedalsAWeek / 7);

    public static Fellow Of(Person person, MemberRow row) => new(row, person.Name, person.Avatar, person.Level, person);

    public static Fellow Of(Account account, MemberRow row) => new(row, account.Name, account.Avatar, account.Level, null);

    /// <summary>What has come in since he joined; a player's share is in his row.</summary>
    long Brought(double aDay) =>
        Person is null ? 0 : (long)(Person.Temper.Zeal * Math.Max(0, (Person.LastSeen - Row.Joined).TotalDays) * aDay);
}
