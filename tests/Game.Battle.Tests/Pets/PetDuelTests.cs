using System.Numerics;
using Gildrun.Battle.Characters;

namespace Gildrun.Tests;

/// <summary>Every pet against a hero of the other team, as in the arena.</summary>
public sealed class PetDuelTests : DuelTest
{
    public static TheoryData<string> Kinds => Kennel.Kinds;

    [Theory, MemberData(nameof(Kinds))]
    public void HurtsTheOtherTeamAndNeverItsOwn(string kind)
    {
        Hero.CAN_NOT_DIE = false;
        var pet = Kennel.Bring(kind, rest: 1);
        m_Other.m_PlayTeam = PlayTeam.Team_A;
        m_Other.Position = new Vector2(1.5f, 0);
        Seconds(3);
        Assert.False(IsHurt);

        // A ball flies past a hero, and bursts where its flight ends.
        float far = kind is "Turtle" or "Slime" or "SirCat" ? 4 : 1.5f;
        m_Other.m_PlayTeam = PlayTeam.Team_B;
        m_Other.Position = pet.Position + new Vector2(far, -0.3f);
        PlayUntil(() => IsHurt, 5);
        Assert.Equal(1, Hero.GetHeroHPRatio());
    }
}
