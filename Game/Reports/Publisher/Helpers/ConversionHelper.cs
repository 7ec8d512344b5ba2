/*
 * Turns named values into the typed parameters of an event, one for one and in order; a null list
 * stays null.
 */
using Brivant.Analytics.Data.Events;
using ValueType = Brivant.Analytics.Data.ValueType;

namespace Brivant.Analytics.Helpers;

public static class ConversionHelper
{
    public static List<EventParameterT>? ConvertEventParameters(List<NameValue>? parameters) => parameters?.ConvertAll(Convert);

    private static EventParameterT Convert(NameValue parameter)
    {
        var converted = new EventParameterT { Name = parameter.Name };
        // The first value that is not null wins: double, float, long, then bool. With FloatValue
        // 0.5 and LongValue 3, the result is DoubleType with 0.5. If none is set, Type keeps its
        // default and the string is taken, even when null.
        if ((parameter.DoubleValue ?? parameter.FloatValue) is { } real)
            (converted.Type, converted.ValueDouble) = (ValueType.DoubleType, real);
        else if (parameter.LongValue is { } whole)
            (converted.Type, converted.ValueLong) = (ValueType.LongType, whole);
        else if (parameter.BoolValue is { } flag)
            (converted.Type, converted.ValueByte) = (ValueType.ByteValue, flag ? (byte)1 : (byte)0);
        else
            converted.ValueString = parameter.StringValue;
        return converted;
    }
}
