namespace Gildrun.Tests.Templates;

public class TemplateTests : StageTest
{
    public TemplateTests()
    {
        Template.Define("Styles/Stall", """
            <Styles>
              <StallKnob style="cheap" price="1" sizes="1 2"/>
              <StallKnob style="bargain" like="cheap" sizes="7"/>
            </Styles>
            """);
        Template.Define("Shared/StallFrame", """
            <Object>
              <param press="Buy" cost="5" extra=""/>
              <StallKnob name="m_Knob" pressed="$press" price="$cost"/>
              <Object name="Extra" if="$extra"/>
              <Object name="Shelf"><Content/></Object>
            </Object>
            """);
        Template.Define("Test/Stall", """
            <StallFrame type="Stall" press="Buy(3)" Title="Pies" x="2">
              <set name="m_Knob" price="9"/>
              <StallKnob name="A" bind="m_Goods" style="bargain" slid="Slide" other="B"/>
              <StallKnob name="B" bind="m_Goods" style="cheap" price="2" active="false"/>
            </StallFrame>
            """);
    }

    [Fact]
    public void ValuesStylesChildrenAndHandlersAreInPlaceBeforeTheFirstHook()
    {
        var stall = Template.Load("test/STALL")!.Instantiate<Stall>();

        Assert.Equal("Pies 9 1 2", stall.SeenWhenCreated);
        Assert.Equal(["Stall", "m_Knob", "Shelf", "A", "B"], stall.Object.Descend().Select(found => found.Name));
        Assert.Equal([7], stall.Goods[0].Sizes);
        Assert.Same(stall.Goods[1], stall.Goods[0].Other);
        Assert.Equal((2f, false), (stall.Position.X, stall.Goods[1].Object.Active));

        stall.Knob.Press();
        stall.Goods[0].Slide(0.5f);
        Assert.Equal(3.5f, stall.Sold);
    }

    [Fact]
    public void ACopyHasThePresentStateAndTalksToItsOwnParts()
    {
        var original = Template.Load("Test/Stall")!.Instantiate<Stall>();
        original.Knob.Price = 11;

        var copy = original.Object.Copy().Get<Stall>()!;
        copy.Knob.Press();
        Assert.Equal(("Pies 11 1 2", 3f, 0f), (copy.SeenWhenCreated, copy.Sold, original.Sold));
        Assert.Same(copy.Goods[1], copy.Goods[0].Other);
    }

    [Theory]
    [InlineData("Class", "<Object>\n<Nonsense/></Object>", "Nonsense is neither a template nor a component")]
    [InlineData("Field", "<StallKnob\n prize='1'/>", "StallKnob has no \"prize\"")]
    [InlineData("Value", "<StallKnob\n price='dear'/>", "\"dear\" is no Int32")]
    [InlineData("Style", "<StallKnob\n style='dear'/>", "there is no style \"dear\"")]
    [InlineData("Handler", "<StallFrame\n press='Sell'/>", "a public method for Sell")]
    [InlineData("Child", "<Object>\n<Object type='Stall'/></Object>", "Stall needs a StallKnob called m_Knob")]
    [InlineData("Reference", "<StallKnob\n other='Nobody'/>", "there is no StallKnob called Nobody")]
    [InlineData("Change", "<Stall>\n<set name='Nobody'/></Stall>", "there is no Nobody to set")]
    [InlineData("Own", "<Object>\n<StallKnob price='-1'/></Object>", "\"-1\" is below 0")]
    [InlineData("Given", "<StallFrame press=''\n cost='-1'/>", "\"-1\" is below 0")]
    public void AMistakeIsNamedWithItsLine(string name, string xml, string words)
    {
        var mistake = Assert.Single(Template.Define($"Test/Wrong{name}", xml)!.Check());
        Assert.Equal(($"Test/Wrong{name}", 2), (mistake.Path, mistake.Line));
        Assert.Contains(words, mistake.What);
    }

    [Fact]
    public void AtRunTimeAMissingOrBrokenTemplateIsLoggedAndCrashesNothing()
    {
        Assert.Null(Template.Load("Test/Nothing"));
        Assert.Empty(Template.Define("Test/Torn", "<Object")!.Instantiate().Components);
        ExpectError("Test/Nothing");
        ExpectError("Torn.xml(1)");
    }

    sealed class Stall : Component
    {
        [Child] StallKnob m_Knob = null!;
        [Child] StallKnob[] m_Goods = [];

        public string Title { get; set; } = "";
        public string SeenWhenCreated { get; private set; } = "";
        public float Sold { get; private set; }
        public StallKnob Knob => m_Knob;
        public StallKnob[] Goods => m_Goods;

        public void Buy(int count) => Sold += count;

        public void Slide(float share) => Sold += share;

        protected override void OnCreate() => SeenWhenCreated = $"{Title} {m_Knob.Price} {m_Goods[0].Price} {m_Goods[1].Price}";
    }

    sealed class StallKnob : Component
    {
        public event Action? Pressed;
        public event Action<float>? Slid;

        public int Price { get; set; }
        public List<int> Sizes { get; set; } = [];
        public StallKnob? Other { get; set; }

        public void Press() => Pressed?.Invoke();

        public void Slide(float share) => Slid?.Invoke(share);

        protected internal override IEnumerable<string> Check() => Price < 0 ? [$"the price \"{Price}\" is below 0"] : [];
    }
}
