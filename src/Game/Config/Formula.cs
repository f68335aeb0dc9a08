using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Flee.PublicTypes;

namespace Gildrun.Config;

/// <summary>An arithmetic text with named variables, compiled once; a call costs no garbage. For the main thread only.</summary>
public sealed partial class Formula
{
    static readonly double[] s_Arguments = new double[MostVariables];
    static readonly Dictionary<string, List<(string[] Names, Formula? Formula)>> s_Compiled = [];
    static ExpressionContext? s_Compiler;

    const int MostVariables = 16;

    readonly IGenericExpression<double> m_Expression;
    readonly int m_Variables;

    Formula(IGenericExpression<double> expression, int variables)
    {
        m_Expression = expression;
        m_Variables = variables;
    }

    /// <summary>False when the text is anything but numbers, the given names, brackets and + - * / ^.</summary>
    public static bool TryParse(string? text, ReadOnlySpan<string> names, [NotNullWhen(true)] out Formula? formula)
    {
        formula = null;
        if (string.IsNullOrWhiteSpace(text)) return false;

        if (!s_Compiled.TryGetValue(text, out var readings)) s_Compiled[text] = readings = [];
        foreach (var reading in readings)
            if (names.SequenceEqual(reading.Names)) return (formula = reading.Formula) is not null;

        string[] kept = [.. names];
        formula = Compile(text, kept);
        readings.Add((kept, formula));
        return formula is not null;
    }

    /// <summary>The result for the values of the variables, in the order in which they were named.</summary>
    public double Invoke(params ReadOnlySpan<double> values)
    {
        values[..m_Variables].CopyTo(s_Arguments);
        return m_Expression.Evaluate();
    }

    static Formula? Compile(string text, string[] names)
    {
        // Texts can come from a server, and the compiler could call into the whole runtime: it gets to see arithmetic only.
        if (names.Length > MostVariables || !Arithmetic().IsMatch(text)) return null;
        if (Name().Matches(text).Any(name => !names.Contains(name.Value))) return null;

        string numbered = Name().Replace(text, name => $"{nameof(Scope.Arguments)}[{names.IndexOf(name.Value)}]");
        try
        {
            s_Compiler ??= new ExpressionContext(new Scope());
            return new Formula(s_Compiler.CompileGeneric<double>(WholeNumber().Replace(numbered, "$0.0")), names.Length);
        }
        catch (ExpressionCompileException)
        {
            return null;
        }
    }

    [GeneratedRegex(@"^[A-Za-z0-9_.+\-*/^()\s]+$")]
    private static partial Regex Arithmetic();

    [GeneratedRegex("[A-Za-z_][A-Za-z0-9_]*")]
    private static partial Regex Name();

    // These get a decimal point, so that 2/15 is a fraction.
    [GeneratedRegex(@"(?<![\d.\[])\d+(?![\d.])")]
    private static partial Regex WholeNumber();

    /// <summary>All that a compiled formula can see.</summary>
    sealed class Scope
    {
        [ExpressionOwnerMemberAccess(true)]
        public readonly double[] Arguments = s_Arguments;
    }
}
