namespace Gildrun.Battle.Field.Drops;

/// <summary>One ruby, a pile or a bag of them.</summary>
public enum RubyDropType { None, Ruby, Ruby2, Ruby3 }
