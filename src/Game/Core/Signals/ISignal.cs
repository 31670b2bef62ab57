/*
 * Describes signals by the shape of their payload, so that generic code can create one, set Param,
 * Param1 or Action through the interface and fire it. The setters are needed because the payload
 * arrives after construction. Until then class payloads and actions are null, and struct payloads
 * hold their default.
 */
namespace Korvalith.Game.Core.Signals;

/// <summary>A signal that generic code, above all a button's command, can make, fill and fire without knowing its class.</summary>
public interface ISignal;

public interface ISignalClassParam<TClass> : ISignal
    where TClass : class
{
    TClass? Param { get; set; }
}

public interface ISignalStructParam<TStruct> : ISignal
    where TStruct : struct
{
    TStruct Param { get; set; }
}

/// <summary>
/// Enums satisfy the struct constraint too, but this interface doesn't derive from
/// ISignalStructParam: a check for one doesn't find the other.
/// </summary>
public interface ISignalEnumParam<TEnum> : ISignal
    where TEnum : struct, Enum
{
    TEnum Param { get; set; }
}

public interface ISignalTwoClassParams<TClass1, TClass2> : ISignal
    where TClass1 : class
    where TClass2 : class
{
    TClass1? Param { get; set; }

    TClass2? Param1 { get; set; }
}

public interface ISignalTwoStructParams<TStruct1, TStruct2> : ISignal
    where TStruct1 : struct
    where TStruct2 : struct
{
    TStruct1 Param { get; set; }

    TStruct2 Param1 { get; set; }
}

public interface ISignalStructClassParams<TStruct, TClass> : ISignal
    where TStruct : struct
    where TClass : class
{
    TStruct Param { get; set; }

    TClass? Param1 { get; set; }
}

public interface ISignalStructParamWithAction<TStruct> : ISignal
    where TStruct : struct
{
    TStruct Param { get; set; }

    Action? Action { get; set; }
}

public interface ISignalStructClassParamsWithAction<TStruct, TClass> : ISignal
    where TStruct : struct
    where TClass : class
{
    TStruct Param { get; set; }

    TClass? Param1 { get; set; }

    Action? Action { get; set; }
}
