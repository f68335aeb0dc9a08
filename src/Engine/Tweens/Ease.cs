namespace Gildrun.Engine;

/// <summary>How a tween gathers and loses speed.</summary>
public enum Ease { Linear, InQuad, OutQuad, InOutQuad, InSine, OutSine, InOutSine, InBack, OutBack, InOutBack, InBounce, OutBounce }
