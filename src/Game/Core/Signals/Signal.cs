/*
 * Gives signals ready-made payload properties for the matching interfaces, so a concrete signal
 * only has to derive and name its types. The classes are abstract because signals are told apart
 * by their own class. Payloads are mutable and start as null or default.
 */
namespace Korvalith.Game.Core.Signals;

public abstract class Signal : ISignal;

public abstract class SignalClassParam<TClass> : ISignalClassParam<TClass>
    where TClass : class
{
    /// <summary>
    /// Virtual, so a signal can react when generic code sets its payload through the interface.
    /// </summary>
    public virtual TClass? Param { get; set; }
}

public abstract class SignalStructParam<TStruct> : ISignalStructParam<TStruct>
    where TStruct : struct
{
    public virtual TStruct Param { get; set; }
}

public abstract class SignalTwoClassParams<TClass1, TClass2> : ISignalTwoClassParams<TClass1, TClass2>
    where TClass1 : class
    where TClass2 : class
{
    public virtual TClass1? Param { get; set; }

    public virtual TClass2? Param1 { get; set; }
}

public abstract class SignalTwoStructParams<TStruct1, TStruct2> : ISignalTwoStructParams<TStruct1, TStruct2>
    where TStruct1 : struct
    where TStruct2 : struct
{
    public virtual TStruct1 Param { get; set; }

    public virtual TStruct2 Param1 { get; set; }
}

public abstract class SignalStructClassParams<TStruct, TClass> : ISignalStructClassParams<TStruct, TClass>
    where TStruct : struct
    where TClass : class
{
    public virtual TStruct Param { get; set; }

    public virtual TClass? Param1 { get; set; }
}
