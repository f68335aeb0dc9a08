/*
 * Checks a skill button alone, with no hero behind it: what it reports when pressed and released,
 * and how its charges return. The constructor builds the button from its template on a canvas and
 * has its two events write to m_Told, so that the order of events can be compared as one string.
 */
using Gildrun.Battle.Characters;
using Gildrun.Config;

namespace Gildrun.Tests;

public sealed class SkillButtonTests : GameTest
{
    readonly BtnSkill m_Button;
    readonly List<string> m_Told = [];

    public SkillButtonTests()
    {
        var template = Template.Load("BtnSkill");
        Assert.NotNull(template);
        m_Button = template.Instantiate<BtnSkill>(new SceneObject("Canvas").Add<Canvas>().Object);
        m_Button.OnPrepareSkill += () => m_Told.Add("prepare");
        m_Button.OnActiveSkill += () => m_Told.Add("fire");
    }

    [Theory]
    [InlineData(false, false, true, "prepare fire | prepare fire |")]
    [InlineData(true, false, true, "prepare | fire prepare | fire")]
    [InlineData(false, true, true, "prepare fire | |")]
    [InlineData(true, false, false, "| |")]
    public void TwoPressesTell(bool aims, bool oneTime, bool allowed, string told)
    {
        m_Button.IS_ONE_TIME = oneTime;
        m_Button.SetSkillData(new HeroSkill(HeroSkill.NameCode.Blink, 2) { m_RequireAim = aims, m_RequireJoystick = aims });
        m_Button.SetCanActive(allowed);
        for (int press = 0; press < 2; press++)
        {
            Frames(1);
            Controls.PressPointer(m_Button.Position);
            Frames(2);
            m_Told.Add("|");
            Assert.Equal(aims && allowed, Shows("m_Joystick"));
            Controls.ReleasePointer(m_Button.Position);
            Frames(2);
        }
        Assert.Equal(told, string.Join(' ', m_Told));
    }

    [Fact]
    public void ChargesComeBackOneByOne()
    {
        m_Button.SetSkillData(new HeroSkill(HeroSkill.NameCode.Blink, 2) { m_Charge = 2 });
        // Starts empty. A charge takes 2 seconds, so after 1.5 the large counter shows 0.5 and the
        // button can't be used yet.
        m_Button.m_CurCharge = 0;
        m_Button.UpdateChargeState();
        Seconds(1.5f);
        Assert.Equal((false, "0.5"), (m_Button.CanActive(), TextOf("m_LbCountTimeNormal")));

        // Read at 3.5, 5.5 and 7.5 seconds. Charges arrive at 2 and 4, so the first look finds one
        // and a running small counter, and the later ones a full button that no longer counts.
        foreach (var (charges, counts) in new[] { ("1/2", true), ("2/2", false), ("2/2", false) })
        {
            Seconds(2);
            Assert.Equal((charges, counts), (TextOf("m_LbCharge"), Shows("m_LbCountTimeSmall")));
        }
    }

    /// <summary>
    /// An object that is not found counts as hidden, just like an inactive one.
    /// </summary>
    bool Shows(string name) => m_Button.Object.FindBelow(name) is { Active: true };

    string? TextOf(string name) => m_Button.Object.FindBelow(name)?.Get<Label>()?.Text;
}
