using System.Globalization;

namespace Gildrun.Engine;

/// <summary>An event at a share of a state, from 0 to 1. In a template: "Hit@0.4".</summary>
public readonly record struct StateMark(string Name, float Share)
{
    public static StateMark Parse(string text) => text.Split('@') is [var name, var share]
        ? new StateMark(name, float.Parse(share, CultureInfo.InvariantCulture))
        : throw new FormatException($"\"{text}\" is not like Hit@0.4");
}
