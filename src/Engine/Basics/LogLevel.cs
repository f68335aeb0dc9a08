namespace Gildrun.Engine;

/// <summary>How bad the news in a log line is.</summary>
public enum LogLevel { Info, Warning, Error }
