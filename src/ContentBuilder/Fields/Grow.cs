namespace Gildrun.ContentBuilder.Fields;

/// <summary>The directions in which a map goes on without end.</summary>
public enum Grow { All, Up, None }
