namespace Gildrun;

static class Program
{
    static int Main() => 0;
}
