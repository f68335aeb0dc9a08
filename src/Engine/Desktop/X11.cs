using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>The window system of most Linux desktops, beneath SDL.</summary>
static class X11
{
    // Kept here, because the collector cannot see that the library holds it.
    static readonly ErrorHandler s_Ignore = static (_, _) => 0;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate int ErrorHandler(nint display, nint error);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate nint SetErrorHandler(nint handler);

    /// <summary>Until the answer is disposed, a refused request fails as on other systems. The library's own answer is to end the process.</summary>
    public static IDisposable? SurviveErrors() =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libX11.so.6", out nint library) ? new Survival(library) : null;

    sealed class Survival : IDisposable
    {
        readonly SetErrorHandler m_Set;
        readonly nint m_Before;

        public Survival(nint library)
        {
            m_Set = Marshal.GetDelegateForFunctionPointer<SetErrorHandler>(NativeLibrary.GetExport(library, "XSetErrorHandler"));
            m_Before = m_Set(Marshal.GetFunctionPointerForDelegate(s_Ignore));
        }

        public void Dispose() => m_Set(m_Before);
    }
}
