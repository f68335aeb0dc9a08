/*
 * Walks a method's instruction bytes from front to back, looking up each opcode's operand kind to
 * know how far to step. Operands that name a method are resolved through the caller's module and
 * yielded lazily, repeats included.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Gildrun.Engine;

/// <summary>Reads from a method's instructions which methods it calls.</summary>
static class Callees
{
    const byte TwoBytes = 0xFE;

    static readonly Dictionary<short, OperandType> s_Operands = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value, code => code.OperandType);

    /// <summary>Each with the type arguments that this caller gives it.</summary>
    public static IEnumerable<MethodBase> Of(MethodBase caller)
    {
        // Abstract and extern methods have no body, so they yield nothing.
        byte[] code = caller.GetMethodBody()?.GetILAsByteArray() ?? [];
        var ofType = caller.DeclaringType?.GenericTypeArguments;
        var ofMethod = caller.IsGenericMethod ? caller.GetGenericArguments() : null;
        for (int at = 0; at < code.Length;)
        {
            short instruction = code[at++];
            // Two-byte opcodes are keyed as OpCode.Value holds them: 0xFE then 0x16 becomes the
            // short 0xFE16, which is negative.
            if (instruction == TwoBytes) instruction = (short)(TwoBytes << 8 | code[at++]);

            var operand = s_Operands[instruction];
            // This kind also covers newobj and ldftn, so constructors and methods made into
            // delegates are found too.
            if (operand == OperandType.InlineMethod)
                yield return caller.Module.ResolveMethod(BitConverter.ToInt32(code, at), ofType, ofMethod)!;
            at += SizeOf(operand, code.AsSpan(at));
        }
    }

    /// <summary>
    /// A switch holds a count and then that many four-byte targets: three targets take 4 + 4 * 3 =
    /// 16 bytes.
    /// </summary>
    static int SizeOf(OperandType operand, ReadOnlySpan<byte> code) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code),
        _ => 4,
    };
}
