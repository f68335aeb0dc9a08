namespace Gildrun.Meta.MiniEvents;

/// <summary>The kinds of mole.</summary>
public enum MoleHoleType { Normal, Boom, Hat, Gold, Special }
