namespace Gildrun.Engine;

/// <summary>Which way an image grows as it is filled. The round ones begin at the top.</summary>
public enum FillWay { Right, Left, Up, Down, Clockwise, CounterClockwise }
