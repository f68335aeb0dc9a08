namespace Gildrun.Engine;

/// <summary>Changes how its object and all below it are drawn. The painter's view, tint and grey are put back afterwards.</summary>
public interface IPaintEffect
{
    void BeforePaint(Painter painter);

    void AfterPaint(Painter painter) { }
}
