namespace Gildrun.Engine;

/// <summary>Where in a template file something was written.</summary>
readonly record struct Origin(string Path, int Line);
