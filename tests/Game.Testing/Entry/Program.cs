namespace Gildrun.Tests;

/// <summary>Lets a test start its own assembly as an <see cref="OtherProcess"/>.</summary>
static class TestProgram
{
    static void Main(string[] words) => OtherProcess.Run(typeof(TestProgram).Assembly, words);
}
