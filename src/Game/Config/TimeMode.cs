namespace Gildrun.Config;

/// <summary>How long a battle lasts.</summary>
public enum TimeMode { None = -1, Minutes15, Minutes8, Minutes3, Minutes6, Minutes9, Other = 100 }
